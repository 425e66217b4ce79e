namespace Game;

/// <summary>Puts a copy of something at the number. The copy has to end by itself.</summary>
public sealed class SpawnLocalEffect(Template template) : DamageTextEffect
{
    public override void OnShow(DamageTextEffectContext context) =>
        template.Create(context.Text.Object.Parent).Position = context.Text.Object.Position;
}
