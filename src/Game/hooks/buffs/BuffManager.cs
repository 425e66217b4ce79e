namespace BuffSystem;

/// <summary>Leads buffs through their life. One that is added now is enabled in the next frame.</summary>
public sealed class BuffManager : GameManagerBase<BuffManager>
{
    // Steps of 0.02 s add up to a hair less than their true sum, which must not cost a whole step.
    private const float Tolerance = 0.001f;

    private readonly List<BuffBase> initialStack = [];
    private readonly List<BuffBase> ongoingStack = [];
    private readonly List<BuffBase> permanentBuffs = [];
    private readonly List<BuffBase> nonPermanentBuffs = [];
    private readonly Queue<BuffBase> onDestroyQueue = [];
    private readonly List<BuffBase> waitBuffQueue = [];

    // A buff promises the player's own seconds, and nobody thinks faster because the animations are quick.
    private static float StepInRealTime => Clock.FixedStep / MathF.Max(1, Time.Scale);

    /// <summary>Adds the buff; when the same one is already there, that one lasts anew and may gain a stack.</summary>
    public void AddBuff(BuffBase buff)
    {
        if (findBuffInManager(buff) is { } managed)
        {
            managed.restDuration = buff.duration;
            if (buff.isStackable && managed.getCurrentStacks() < buff.maxStacks)
                managed.RaiseCurrentStack();
            return;
        }
        if (!buff.isPermanent)
            buff.restDuration = buff.duration;
        buff.SetBuffManager(this);
        initialStack.Add(buff);
    }

    public void RemoveBuff(BuffBase buff)
    {
        if (findBuffInManager(buff) is not { } managed)
            return;
        removeFromEveryWhereToDestroyQueue(managed);
        disableBuff(managed);
    }

    public void ReActiveBuff(BuffBase buff)
    {
        if (!waitBuffQueue.Remove(buff))
        {
            Log.Warning("Buff not found in waitBuffQueue.");
            return;
        }
        ongoingStack.Add(buff);
        Log.Info("Buff moved from waitBuffQueue to ongoingStack.");
    }

    /// <summary>What the buffs that will run out add to a value at present, one number a buff.</summary>
    public IEnumerable<float> TimedBonusesOn(CharacterStatus stat) =>
        nonPermanentBuffs.OfType<BasicPropertiesBuff>().Select(buff => buff.BuffDictionary.GetValueOrDefault(stat));

    /// <summary>The bonuses that will run out, with the whole seconds that they have left.</summary>
    public List<ItemCount> NoteTimed() =>
    [
        .. initialStack.Concat(ongoingStack).Concat(waitBuffQueue).Concat(nonPermanentBuffs).OfType<BasicPropertiesBuff>()
            .Select(buff => new ItemCount { Oid = buff.oId, Count = (int)MathF.Ceiling(buff.restDuration) }),
    ];

    /// <summary>Starts noted bonuses again for what was left of them.</summary>
    public void ResumeTimed(List<ItemCount> noted)
    {
        foreach (ItemCount left in noted)
        {
            if (AddressableResourceLoader<BasicPropertiesBuff>.Instance.GetResource(left.Oid) is not { } buff)
                continue;
            buff.duration = MathF.Min(buff.duration, left.Count);
            AddBuff(buff);
        }
    }

    /// <summary>Forgets every buff without telling it.</summary>
    public void resetManagerQueue()
    {
        initialStack.Clear();
        ongoingStack.Clear();
        permanentBuffs.Clear();
        nonPermanentBuffs.Clear();
        onDestroyQueue.Clear();
        waitBuffQueue.Clear();
    }

    protected override void OnStep()
    {
        while (onDestroyQueue.TryDequeue(out BuffBase? gone))
            gone.OnBuffDestroy();

        // Both walks run backwards, so buffs are enabled in the order in which they were added.
        for (int i = initialStack.Count - 1; i >= 0; i = Before(i, initialStack))
        {
            BuffBase buff = initialStack[i];
            if (buff.OnBuffStart() && initialStack.Remove(buff))
                ongoingStack.Add(buff);
        }
        while (ongoingStack is [.., var buff])
        {
            ongoingStack.RemoveAt(ongoingStack.Count - 1);
            if (buff.OnBuffGain())
                enableBuff(buff);
            else
                waitBuffQueue.Add(buff);
        }
    }

    protected override void OnFixedStep()
    {
        for (int i = nonPermanentBuffs.Count - 1; i >= 0; i = Before(i, nonPermanentBuffs))
        {
            BuffBase buff = nonPermanentBuffs[i];
            buff.restDuration -= StepInRealTime;
            if (buff.restDuration <= Tolerance)
                RemoveBuff(buff);
            else
                Tick(buff);
        }
        for (int i = permanentBuffs.Count - 1; i >= 0; i = Before(i, permanentBuffs))
            Tick(permanentBuffs[i]);
    }

    // A buff may remove others while a list is walked.
    private static int Before(int index, List<BuffBase> list) => Math.Min(index, list.Count) - 1;

    private static void Tick(BuffBase buff)
    {
        if (buff.tickInterval == 0)
            return;
        buff.Timer += StepInRealTime;
        if (buff.Timer + Tolerance < buff.tickInterval)
            return;
        buff.Timer = 0;
        buff.OnBuffTick();
    }

    private void enableBuff(BuffBase buff)
    {
        EnabledListFor(buff).Add(buff);
        if (buff.effectEnabled)
            return;
        buff.OnBuffBasicPropertiesEnable();
        buff.effectEnabled = true;
        Guard.RunAsync(buff.OnBuffEnable).Forget();
    }

    private static void disableBuff(BuffBase buff)
    {
        if (!buff.effectEnabled)
        {
            Guard.RunAsync(buff.OnBuffWithdrawn).Forget();
            return;
        }
        Guard.RunAsync(buff.OnBuffDisable).Forget();
        buff.OnBuffBasicPropertiesDisable();
        buff.effectEnabled = false;
    }

    private void removeFromEveryWhereToDestroyQueue(BuffBase buff)
    {
        foreach (List<BuffBase> list in ListsFor(buff))
            list.Remove(buff);
        onDestroyQueue.Enqueue(buff);
    }

    private BuffBase? findBuffInManager(BuffBase buff) =>
        ListsFor(buff).SelectMany(list => list).FirstOrDefault(managed => IsSameRuntimeBuff(managed, buff));

    private List<BuffBase>[] ListsFor(BuffBase buff) => [initialStack, ongoingStack, waitBuffQueue, EnabledListFor(buff)];

    private List<BuffBase> EnabledListFor(BuffBase buff) => buff.isPermanent ? permanentBuffs : nonPermanentBuffs;

    private static bool IsSameRuntimeBuff(BuffBase one, BuffBase other) =>
        one is RogueBuffBase { InstanceId: > 0 } blessing && other is RogueBuffBase { InstanceId: > 0 } otherBlessing
            ? blessing.InstanceId == otherBlessing.InstanceId
            : one.ObjectName == other.ObjectName;
}
