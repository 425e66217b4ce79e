namespace Game;

/// <summary>The units that it puts in front of itself.</summary>
public partial class EnemyUniqueScriptBase
{
    private const float PlainHealthRate = 100;

    public List<SubChildEnemy> Children => controller.ChildEnemys;

    /// <summary>Its maximum as it would be at a health rate of 100.</summary>
    public float BaselineHealth => Stats.maxHealthPoint * PlainHealthRate / Stats.healthPointRate;

    /// <summary>Null when nothing came: the unit is beaten, or the template is no summoned unit.</summary>
    /// <param name="root">An anchor of the unit, so that the child goes when the unit does.</param>
    /// <param name="prepare">Gives the child its answer to death before it joins the others.</param>
    public SubChildEnemy? Summon(
        Template? template, SceneObject? root, Vector3 position, float health, ParticleEffect? effect,
        Action<SubChildEnemy>? prepare = null)
    {
        if (this == null || !IsAlive)
            return null;
        SceneObject? body = template?.Create(root != null ? root : Object);
        if (body == null || body.Get<SubChildEnemy>() is not { } child)
        {
            Log.Error($"[{GetType().Name}] The template \"{template?.Name}\" has no SubChildEnemy component.");
            if (body != null)
                body.Destroy();
            return null;
        }
        body.Position = position;
        child.maxHealthPoints = health;
        prepare?.Invoke(child);
        child.init();
        controller.AddChildEnemy(child);
        child.Appear();
        VFXHelper.PlayInstanceAtPosition(effect, position);
        return child;
    }

    /// <summary>Loses a share of its maximum past children and armour; that can be its death.</summary>
    public void SufferBacklash(float share)
    {
        if (this == null || !IsAlive)
            return;
        Stats.ModifyHealthPoints(-Stats.maxHealthPoint * share);
        controller.SettleDeath();
    }
}
