/*
 * Keeps an enemy and a row of choices in place for trying out spells. OnStep puts up a target when
 * there is none and lays a new offer when the flag says so. The flag starts set and is set again
 * by each change in MagicManager's storage, so playing a colour or casting renews the row.
 */
namespace Game;

/// <summary>A place to try spells: an enemy, and before it two actions and a potion, laid anew once one is played.</summary>
public sealed class MagicGround : Component
{
    private const int HealingPotion = 210002;
    private const float OfferRow = -2;
    private const float TargetHealth = 60;

    private List<SceneObject> offer = [];
    private SceneObject? target;
    private bool isOfferDue = true;

    public IReadOnlyList<SceneObject> Offer => offer;

    protected override void OnStart()
    {
        // Asked for here, ahead of the first LayOffer, so that the spawner knows of the potion by
        // then.
        GameGenerateManager.Instance.AddNextMustDropChoicePrefab($"{HealingPotion}");
        // Only marks the offer as due: the old choices are not destroyed in the midst of the call
        // that changed the storage, and several changes before the next step give one new offer.
        MagicManager.Instance.OnStorageChanged += _ => isOfferDue = true;
    }

    protected override void OnStep()
    {
        if (target == null)
            PutUpTarget();
        if (isOfferDue)
            LayOffer();
    }

    private void PutUpTarget()
    {
        target = Templates.Create(RoadEnemy.Address, Object)!;
        target.Position2 = new Vector2(0, 5);
        NormalEnemyStatus status = target.Get<NormalEnemyStatus>()!;
        status.SetMaxHealthPoint(TargetHealth);
        status.SetHealthPoint(TargetHealth);
    }

    private void LayOffer()
    {
        isOfferDue = false;
        offer.ForEach(old => old.Destroy());
        GameGenerateManager spawner = GameGenerateManager.Instance;
        offer = [spawner.SpawnAction()!, .. spawner.SpawnChoiceItem(1), spawner.SpawnAction()!];
        foreach ((int index, SceneObject choice) in offer.Index())
        {
            choice.SetParent(Object);
            // With three choices the indices 0, 1 and 2 become -1, 0 and 1 lane widths, the second
            // in the middle.
            choice.Position2 = new Vector2((index - 1) * RoadPieces.LaneWidth, OfferRow);
            choice.LocalScale = Vector2.Zero;
            choice.ScaleTo(1, 0.25f).WithEase(Ease.OutBack);
        }
    }
}
