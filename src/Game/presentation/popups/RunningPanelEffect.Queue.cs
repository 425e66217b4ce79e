using System.Collections;

namespace Game;

/// <summary>Popups that take their turn: one list after the other, and each request of a list after the one before.</summary>
public sealed partial class RunningPanelEffect
{
    private readonly Queue<IReadOnlyList<TakeEffectPopupInfo>> _popupInfosQueue = [];
    private Routine? _currentAnimationCoroutine;

    public bool isPlayingPopup { get; private set; }

    /// <summary>What enemies and spells ask for here is not shown: the attack plate tells of those changes.</summary>
    public void AddPopupInfosQueue(IReadOnlyList<TakeEffectPopupInfo> infoList) { }

    public void PlayPopupsInTurn(IReadOnlyList<TakeEffectPopupInfo> infoList)
    {
        _popupInfosQueue.Enqueue(infoList);
        if (!isPlayingPopup)
            _currentAnimationCoroutine = StartRoutine(PlayQueue());
    }

    /// <summary>How many changes of the attack stand in the lists that have not begun yet.</summary>
    public float GetAttackWaitTime() => _popupInfosQueue.Sum(list => list.Count(ChangesAttack));

    /// <summary>A popup that is rising already goes on to its end.</summary>
    public void StopAllAnimationsInQueue()
    {
        _currentAnimationCoroutine?.Stop();
        _currentAnimationCoroutine = null;
        _popupInfosQueue.Clear();
        Log.Info("已停止所有动画并清空队列");
    }

    private IEnumerator PlayQueue()
    {
        isPlayingPopup = true;
        try
        {
            while (_popupInfosQueue.TryDequeue(out IReadOnlyList<TakeEffectPopupInfo>? list))
            {
                foreach (TakeEffectPopupInfo info in list)
                    yield return info.effectType == EffectThingType.BuffEffect ? PlayBuffTakeEffect(info) : PlayPopupEffectAsync(info);
            }
        }
        finally
        {
            isPlayingPopup = false;
        }
    }
}
