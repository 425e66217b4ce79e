using Tags;

namespace Game;

/// <summary>Picks up what the runner runs into. Marks are played one after another, in the order of their touch.</summary>
public sealed class PlayerOnSelectItemController : GameManagerBase<PlayerOnSelectItemController>
{
    public EventSensorBase eventSensor = null!;

    private readonly Queue<MistNumber> _mistQueue = [];
    private bool _draining;

    public void PickUp(Collider touched)
    {
        if (touched.Object.Get<DungeonDropItemCtrl>() is { } blessing)
        {
            blessing.ColliderWithBuffDropItem();
        }
        else if (touched.Object.Get<MistNumber>() is { } mark)
        {
            // A mark that waits for its turn must not be touched a second time.
            touched.Enabled = false;
            AudioManager.PlaySfx("SFX_Reward_Get", volumeScale: 0.6f);
            _mistQueue.Enqueue(mark);
            if (!_draining)
                DrainAsync().Forget();
        }
    }

    protected override void OnStart()
    {
        eventSensor.SetFilter(other => other.Object.Tag is DungeonTags.MistNumber or DungeonTags.RogueBuffItem);
        eventSensor.SetEventAction(PickUp);
    }

    private async Task DrainAsync()
    {
        _draining = true;
        while (!IsDestroyed && _mistQueue.TryDequeue(out MistNumber? mark))
        {
            await Guard.RunAsync(() => GameManager.Instance.ReceiveMistNumber(mark));
            mark.Object.Destroy();
        }
        _draining = false;
    }
}
