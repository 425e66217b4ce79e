namespace Game;

/// <summary>How blessings read and change marks: for good in the run's deck, or only while the mark lies on the table.</summary>
public static class BlessedMarks
{
    /// <summary>The marks in the run's deck that have an effect.</summary>
    public static int WithEffectInDeck =>
        GamePlayInfo.CurrentOrNull?.RunMarkEntities.Count(record => NumberTypeSemantics.HasActiveType(record.numberType)) ?? 0;

    private static GameManager Flow => GameManager.Instance;

    extension(IEnumerable<MistNumber> marks)
    {
        /// <summary>Without items, and without marks that an earlier effect has destroyed.</summary>
        public IEnumerable<MistNumber> Numbered => marks.Where(mark => mark != null && mark.IsNumbered);
    }

    extension(MistNumber mark)
    {
        /// <summary>An item has neither a number that could grow nor an effect.</summary>
        public bool IsNumbered => mark.markType == MarkType.Number;

        public bool HasEffect => NumberTypeSemantics.HasActiveType(mark.numberType);

        /// <summary>Its own number, without what effects add for the turn.</summary>
        public int WholeValue => (int)MathF.Ceiling(mark.finalValue);

        public float RuntimeValue => WeaponSlotUICtrl.GetRuntimeMarkValue(mark);

        /// <summary>What it counts for in its slot: twice its value when it is overloaded.</summary>
        public float SettlementValue =>
            WeaponManager.Instance.GetSlotHolding(mark.uid) is { } slot ? slot.GetSettlementValue() : mark.RuntimeValue;

        public bool Has(NumberType effect) => mark.numberType.Contains(effect);

        /// <summary>Not only borrowed for the turn.</summary>
        public bool HasForGood(NumberType effect) =>
            MarkDeckService.Instance.FindMarkByUid(mark.uid)?.numberType.Contains(effect) == true;

        public Task ChangeForGood(Action<MarkEntity> change) => Flow.ChangeMarkEntity(mark.uid, change);

        public Task RaiseForGood(int by) => mark.ChangeForGood(record => record.markNumber += by);

        /// <summary>In place of the effect that it has.</summary>
        public Task GiveForGood(NumberType effect) => mark.ChangeForGood(record => record.numberType = [effect]);

        public Task TakeEffectForGood() => mark.ChangeForGood(record => record.numberType = []);

        /// <inheritdoc cref="GiveForGood(MistNumber, NumberType)"/>
        public Task GiveOnTable(NumberType effect)
        {
            Flow.ChangeMarkEntityInScene(mark.uid, [effect], mark.colorType, mark.numberEffect, mark.WholeValue);
            return Task.CompletedTask;
        }

        public Task RaiseOnTable(string source, float by)
        {
            MarkDeckService.Instance.AddRuntimeValueModifier(source, mark, by);
            return Task.CompletedTask;
        }
    }

    extension(MarkEntity record)
    {
        public Task RaiseForGood(int by) => Flow.ChangeMarkEntity(record.uid, changed => changed.markNumber += by);

        public Task GiveForGood(NumberType effect) => Flow.ChangeMarkEntity(record.uid, changed => changed.numberType = [effect]);
    }
}
