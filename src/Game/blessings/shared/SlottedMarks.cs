namespace Game;

/// <summary>What blessings ask about the marks of an attack.</summary>
public static class SlottedMarks
{
    /// <summary>The overloaded marks of a triple cast.</summary>
    public const int Triple = 3;

    extension(Dictionary<int, MistNumber> slots)
    {
        /// <summary>Without those that an earlier effect has destroyed.</summary>
        public IEnumerable<MistNumber> Marks => slots.Values.Where(mark => mark != null);

        public int Used() => slots.Marks.Count();

        public int Used(ColorType color) => slots.Marks.Count(mark => mark.colorType == color);

        public int Overloaded() => slots.Marks.Count(mark => mark.boom);

        public int Overloaded(ColorType color) => slots.Marks.Count(mark => mark.boom && mark.colorType == color);

        /// <summary>Marks are overloaded, and all of them have this colour.</summary>
        public bool IsCast(ColorType color) => slots.Overloaded() > 0 && slots.Overloaded() == slots.Overloaded(color);

        public bool IsTripleCast(ColorType color) => slots.IsCast(color) && slots.Overloaded() == Triple;
    }
}
