/*
 * Holds the living particles of one layer in a list and draws them as one mesh. BeginRound sets
 * the birth counter back, BearUntil adds what has fallen due, and Age drops what has outlived its
 * life. Particles of an earlier round live on into the next.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The living particles of one layer.</summary>
internal sealed class ParticleSwarm(ParticleLayer layer)
{
    /// <summary>The corners of a mesh are numbered in 16 bits.</summary>
    private const int MostQuads = 16000;

    private readonly List<Particle> particles = [];
    private int born;

    public ParticleLayer Layer => layer;

    public int Count => particles.Count;

    public void Clear() => particles.Clear();

    public void BeginRound() => born = 0;

    public void Add(in Particle particle)
    {
        // With a Tail of 3 a particle counts as 4 quads, so the list stops at 4000. BearUntil
        // counts a refused one as born and does not try it again.
        if (particle.Age < particle.Life && particles.Count * (layer.Tail + 1) < MostQuads)
            particles.Add(particle);
    }

    /// <summary>Brings forth all that is due at a time of the round, as old as it is by then.</summary>
    public void BearUntil(float time, Vector2 source)
    {
        for (; born < layer.Count; born++)
        {
            // With Start 1, Over 2 and Count 4, births fall at 1, 1.5, 2 and 2.5; at time 1.6 two
            // have come, aged 0.6 and 0.1.
            float age = time - layer.Start - layer.Over * born / layer.Count;
            if (age < 0)
                return;
            Add(Particle.Born(layer, born, source) with { Age = age });
        }
    }

    public void Age(float seconds)
    {
        foreach (ref Particle particle in CollectionsMarshal.AsSpan(particles))
            particle.Age += seconds;
        particles.RemoveAll(static particle => particle.Age >= particle.Life);
    }

    public void Draw(Painter painter, ParticleEffect effect)
    {
        if (particles.Count == 0)
            return;
        Color birth = layer.Color ?? effect.Preset.Color;
        Color death = layer.EndColor ?? layer.Color ?? effect.Preset.EndColor ?? birth;
        Mesh mesh = painter.NewMesh();
        foreach (ref Particle particle in CollectionsMarshal.AsSpan(particles))
            particle.AddTo(mesh, layer, birth, death, effect.LeavesBehind ? effect.Object.ToLocal(particle.Source) : Vector2.Zero);
        painter.Draw(mesh, layer.Sprite ?? Shapes.Of(layer.Shape), effect.Color, layer.Blend);
    }
}
