/*
 * Lists situations for the nourishing blessings, most of which react to healing, overhealing or
 * blue marks. Rows give the blessing, the steps and the expected values; many choose an amount
 * right at a limit, or one more than a full round, so that both the effect and the remaining
 * counter are checked.
 */
namespace Game.Tests.Blessings;

public sealed partial class EffectTests
{
    /// <summary>
    /// NectarRainbow stores overheal and gives it back after damage. From 50 of 100, a heal of 75
    /// stores 25; a hit of 40 leaves 60, the store lifts that to 85, and a last hit of 1 gives 84.
    /// In the other row a hit of 10 uses 10 of the store, and the remaining 15 save the player from
    /// a deadly 200. SproutSurge needs 40 healed points, so 39 leaves its counter at 0/1.
    /// AzureResonance keeps counting over a restart: four heals make one round and 1/3.
    /// </summary>
    public static TheoryData<string, string, string> Nourish => new()
    {
        { nameof(TidalReverb), "win", "health=60 maxHealth=106" },
        { nameof(NectarCycle), "hand B1 R2:Iron; roll 0.149; play", "deck=B1:Heal,R2:Iron" },
        { nameof(NectarCycle), "hand B1; roll 0.151; play", "hand=B1" },
        { nameof(SurgeCapacitor), "heal 1; hurt 1; heal 99", "attack=20" },
        { nameof(AzureResonance), "2x heal 1; restart; 2x heal 1", "attack=25 counter=1/3" },
        { nameof(DewfallCondense), "heal 50; heal 25", "attack=20" },
        { nameof(VeinResonance), "hand B1 B2 B3; set blueCount 5; play B1 B2", "crystals=30 counter=1/3" },
        { nameof(NectarPiggybank), "21x heal 1", "crystals=50 counter=1/20" },
        { nameof(VerdantBestow), "10x heal 1", "crystals=150 counter=0/10" },
        { nameof(NectarRainbow), "heal 75; hurt 40; hurt 1", "health=84" },
        { nameof(NectarRainbow), "heal 75; hurt 10; hurt 200", "health=15 lost=False" },
        { nameof(SproutSurge), "heal 40; play R1", "damage=16 counter=1/1" },
        { nameof(SproutSurge), "heal 39; play R1", "damage=11 counter=0/1" },
        { nameof(SproutSurge), "heal 50; set maxHealth 112", "counter=0/1" },
        { nameof(VeinAlignment), "hand R1:Burn B2 B3; play", "hand=R1:Heal,B2:Heal,B3 deck=R1:Burn,B2:Heal,B3" },
        { nameof(NectarAnnihilate), "5x heal 1; set attack 101; play", "damage=107" },
        { nameof(NectarAnnihilate), "set appliedMult 0.995; 2x heal 1; play", "damage=20" },
        { nameof(NectarBestow), "25x heal 1", "used=210012*1 counter=0/25" },
        { nameof(VerdantQuench), "hand R1 B2 B3; play R1! B2! B3", "health=53 maxHealth=103" },
        { nameof(Rootspread), "set health 95; heal 30", "crystals=30" },
        { nameof(TealOverload), "heal 12", "attack=22" },
        { nameof(EternalVerdure), "set health 95; heal 30", "attack=60" },
        { nameof(SapphireDecree), "play B5! R1", "health=61" },
        { nameof(NectarPlinth), "play", "health=56 maxHealth=104" },
        { nameof(VerdantSurgeCapacitor), "set maxHealth 80; set health 1; play R1! Y3!", "health=41" },
        { nameof(MotherArbor), "30x heal 1; set attack 11; play", "damage=28" },
        { nameof(NectarSigil), "heal 7; heal 1; hurt 4", "health=57 attack=15.5" },
        { nameof(SpringResonance), "set maxHealth 99; heal 18; heal 19", "multiplier=1.15" },
        { nameof(NectarSiphon), "set maxHealth 50; set health 1; take", "health=20 maxHealth=65" },
        { nameof(RootResonance), "set maxHealth 80; take", "health=62 crystals=80" },
        { nameof(BlessedDewdrop), "", "attack=110" },
        { nameof(TealTranspose), "2x play B5 R1; take", "health=54 maxHealth=104" },
        { nameof(TealTempest), "set attack 7.5; take", "attack=1.5 health=62" },
        { nameof(TealTempest), "set attack 250; take", "attack=150 health=100" },
        { nameof(PerpetualBloom), "", "health=140 maxHealth=140" },
    };
}
