namespace Game;

/// <summary>The finer kind of an item: six places for gear, then the kinds of consumables and materials.</summary>
public enum SecondTypeEnum
{
    HEM, ARM, HAD, LEG, SHOES, WEA,
    USE, HEAL, STS, ATT, ATK, STO, TOWN, SPE, REG, ALL,
}
