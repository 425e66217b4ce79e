using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// A small program in SkSL that colours a picture: <c>half4 main(float2 at)</c>, where <c>at</c> runs from (0, 0) at
/// the lower left to (1, 1), answers a premultiplied colour. The visual's own colour is laid over the result.
/// It may read <c>picture(at)</c>, <c>noise(at)</c> from 0 to 1 and <c>_Time</c> in unscaled seconds, and declares its
/// own values as uniforms: float, float2, float4 or shader (a picture, read as <c>_Name.eval(at)</c>).
/// </summary>
public sealed partial class Shader
{
    internal const string PictureName = "_MainTex";
    internal const string TimeName = "_Time";

    private const string Preamble = """
        uniform shader _MainTex;
        uniform float _Time;
        half4 picture(float2 at) { return _MainTex.eval(at); }
        float dice(float2 at) { return fract(sin(dot(at, float2(127.1, 311.7))) * 43758.5453); }
        float noise(float2 at) {
            float2 cell = floor(at);
            float2 t = fract(at);
            t = t * t * (3 - 2 * t);
            return mix(
                mix(dice(cell), dice(cell + float2(1, 0)), t.x),
                mix(dice(cell + float2(0, 1)), dice(cell + float2(1, 1)), t.x), t.y);
        }

        """;

    private readonly Lazy<(SKRuntimeEffect? Effect, string Errors)> compiled;
    private readonly Dictionary<string, int> uniforms = [];
    private readonly List<string> textures = [];

    public Shader(string name, string source)
    {
        Name = name;
        foreach (Match match in Declaration().Matches(Preamble + source))
        {
            string type = match.Groups[1].Value;
            if (type == "shader")
                textures.Add(match.Groups[2].Value);
            else
                uniforms.Add(match.Groups[2].Value, type[^1] is >= '2' and <= '4' ? type[^1] - '0' : 1);
        }
        ReadsTime = source.Contains(TimeName);
        compiled = new(() => (SKRuntimeEffect.CreateShader(Preamble + source, out string errors), errors));
    }

    public string Name { get; }

    /// <summary>Null when the source does not compile.</summary>
    internal SKRuntimeEffect? Effect => compiled.Value.Effect;

    internal string Errors => compiled.Value.Errors;

    /// <summary>Names of the numbers with how many floats each has.</summary>
    internal IReadOnlyDictionary<string, int> Uniforms => uniforms;

    internal IReadOnlyList<string> Textures => textures;

    internal bool ReadsTime { get; }

    public bool Has(string name) => uniforms.ContainsKey(name) || textures.Contains(name);

    [GeneratedRegex(@"^\s*uniform\s+(?:layout\([^)]*\)\s*)?(\w+)\s+(\w+)\s*;", RegexOptions.Multiline)]
    private static partial Regex Declaration();
}
