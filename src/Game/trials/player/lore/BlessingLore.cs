/*
 * Maps the script type of a blessing to a function that writes its expected effect into a
 * Reckoning. Sources holds those that bring effects, healings or crystals; Build runs them first.
 * Graces and Prayers are reached through Of, and their functions may read what the sources have
 * added, such as r.Healed or r.Crystals. Build also sets r.Bonus before each call, for blessings
 * whose strength changes over time. Where a function asks r.Use.IsUsual, it takes a rough guess
 * for a usual turn and looks at the real state otherwise.
 */
using static KelmoroScript.Model.ColorType;

namespace Game;

/// <summary>The texts of the blessings as a player who has read them sums them up. Who is not named here is small change.</summary>
public static class BlessingLore
{
    /// <summary>A choice among blessings, in the measure of <see cref="Prospects"/>.</summary>
    public const float Choice = 0.15f;

    /// <summary>
    /// Given by Of to a script that is in neither of its tables. An entry that returns r unchanged,
    /// such as TempVault or CraveBet, is something else: it is found, and so counts for nothing at
    /// all instead of 0.02.
    /// </summary>
    private const float SmallChange = 0.02f;
    /// <summary>
    /// What a slot for a blessing is worth, in the same measure as Choice. It is added for
    /// VoidPower and taken off where a blessing uses slots up: ChaosProliferation pays for 1 to 3
    /// of them, so between 0.2 and 0.6, and TyrantRule pays 1.5 * 0.2 for each grace held, which
    /// makes 1.2 with four graces.
    /// </summary>
    private const float Slot = 0.2f;
    /// <summary>
    /// In crystals, and so only of use inside Earns and EarnsOnce. BackupStore brings three at
    /// once, 105 crystals; DogHunt is put at 0.15 of one in a turn, 5.25; LightRegenerateEnergy at
    /// a tenth of one for each mark, with yellow marks counted twice, so 4 marks of which 1 is
    /// yellow bring 35 * 5 / 10 = 17.5.
    /// </summary>
    private const float OrbPrice = 35;

    // How often these happen in a turn.
    private const float Kills = 0.3f;
    /// <summary>
    /// Feeds CinderSamsara, which ripens by 0.05 for each wound or burn: with 2 burns in the turn
    /// that is 0.05 * (0.5 + 2) = 0.125.
    /// </summary>
    private const float Wounds = 0.5f;
    /// <summary>
    /// An item in every fifth turn. AmmoOptimize and AmmoBlast add 0.1 to it, so the first expects
    /// 15 * 0.3 = 4.5 a turn, and the second a share of 0.3 / 3 = 0.1.
    /// </summary>
    private const float Items = 0.2f;
    /// <summary>
    /// One rest in four turns. It enters through AllHealings and AllHealed, so that blessings
    /// feeding on healing are worth something even in a build that has no source of it.
    /// </summary>
    private const float Rests = 0.25f;

    /// <summary>Those on which others feed.</summary>
    public static IReadOnlyDictionary<Type, Lore> Sources { get; } = new Dictionary<Type, Lore>
    {
        [typeof(ElecSyncTrigger)] = r => r.Brings(NumberType.Electro, 0.4f * r.Use.Yellow),
        [typeof(LightningLaw)] = r => r.Brings(NumberType.Electro, 0.6f * r.Use.Count(NumberType.Normal)),
        [typeof(ThunderChainTrigger)] = r => r.Brings(NumberType.Electro, 0.75f * r.Use.Yellow),
        [typeof(BurnCatalyst)] = r => r.Brings(NumberType.Burn, 0.4f * r.Use.Red),
        [typeof(BlazingAugury)] = r => r.Brings(NumberType.Burn, r.Use.Cast(Red)),
        [typeof(InfernoDecree)] = r => r.Brings(NumberType.Burn, 0.7f * r.Use.Count(NumberType.Normal)),
        [typeof(NectarCycle)] = r => r.Brings(NumberType.Heal, 0.1f * r.Use.Marks + 0.4f * r.Use.Blue),
        [typeof(VeinAlignment)] = r => r.Brings(NumberType.Heal, 1.3f * r.Use.LowMarks, value: 1.6f),
        [typeof(TidalReverb)] = r => r.Heals(r.Usually(Kills), 10).Toughens(r.Usually(6 * Kills)),
        [typeof(NectarPlinth)] = r => r.Heals(1, 6).Toughens(4),
        [typeof(SapphireDecree)] = r => r.Heals(r.Use.Marks, r.Use.Points / MathF.Max(1, r.Use.Marks)),
        [typeof(VerdantQuench)] = r =>
            r.Heals(r.Use.AtLeast(r.Use.Overloaded(Blue), 1), 3).Toughens(3 * r.Use.Overloaded(Blue)),
        [typeof(VerdantSurgeCapacitor)] = r =>
            r.Heals(r.Use.AtLeast(r.Use.Overloads, 1), r.Standing.MaxHealth * (0.1f + 0.2f * r.Use.Overloads)),
        [typeof(EmergencyService)] = r => r.Heals(r.Usually(Items), 5).Toughens(r.Usually(4 * Items)),
        [typeof(VeinResonance)] = r => r.Earns(5 * r.Use.Blue),
        [typeof(SocialAwareness)] = r => r.Earns(5 * r.Use.Overloads),
        [typeof(CostFortune)] = r => r.Grows(1.5f * r.Use.Marks).Earns(5 * r.Use.Marks),
    };

    /// <summary>
    /// Blessings that work turn after turn; what feeds on healings or effects belongs here, what
    /// brings them belongs in Sources. NectarRainbow and NectarSigil do heal, but in proportion to
    /// AllHealed, so they need the sources done first. Some formulas are easier to follow with
    /// numbers: InfernoFission gives 1 + 2 * (0.32 + 0.17) = 1.98 for 2 overloads and 2.725 for 3,
    /// and ThunderAuthority gives 1.15 + 0.45 = 1.6 with three thunder graces. RabbleMind
    /// multiplies the overloads of the three colours, so one colour without an overload makes the
    /// product 0.
    /// </summary>
    private static IReadOnlyDictionary<Type, Lore> Graces { get; } = new Dictionary<Type, Lore>
    {
        [typeof(ThunderAdd)] = r => r.Adds(25),
        [typeof(ThunderMistAdjust)] = r => r.Grows(2 + 2 * r.Use.AtLeast(r.Use.Yellow, 1)),
        [typeof(ThunderBase)] = r => r.RaisesMarks(r.Usually(0.3f)),
        [typeof(ThunderMarkMistNumber)] = r => r.RaisesMarks(r.Usually(0.2f)),
        [typeof(ThunderMultiLaw)] = r => r.RaisesMarks(r.Usually(0.9f)),
        [typeof(ArcaneFlow)] = r => r.RaisesMarks(r.Usually(0.7f)),
        [typeof(MistConstruct)] = r => r.RaisesMarks(r.Usually(0.3f)),
        [typeof(ChainEcho)] = r => r.RaisesMarks(r.Use.Cast(Yellow) * r.Use.Yellow),
        [typeof(MistHarmony)] = r => r.RaisesMarks(r.Use.AtLeast(r.Use.Yellow, 1) * r.Use.Marks),
        [typeof(EternalMark)] = r => r.RaisesMarks(0.8f * (r.Use.Marks + r.Use.Yellow)),
        [typeof(ElecStorage)] = r => r.RaisesMarks(r.Usually(2 * r.Use.Count(NumberType.Electro))),
        [typeof(CooperSync)] = r => r.Grows(10 * (r.Use.Marks + r.Use.Yellow) / 6),
        [typeof(LightRegenerateEnergy)] = r => r.Earns(OrbPrice * (r.Use.Marks + r.Use.Yellow) / 10),
        [typeof(ThunderOverride)] = r => r.Multiplies(1 + r.Bonus, share: 1 - r.Usually(0.3f)).Grows(1),
        [typeof(StaElecAmplify)] = r => r.Grows(7 * r.Use.Count(NumberType.Electro)),
        [typeof(ThunderAuthority)] = r =>
            r.Multiplies(1.15f + 0.15f * r.Standing.Graces.Count(grace => grace.rogueType == BuffType.THUNDER)),
        [typeof(TenOrb)] = r => r.Multiplies(2, r.Use.AtLeast(r.Use.Yellow, 2)),
        [typeof(ThunderGiven)] = r => r.Counts(r.Usually(2 * Choice)),
        [typeof(BreakIronStar)] = r => r.Ripens(0.05f * r.Use.Overloaded(Yellow)),
        [typeof(MistNumberImplement)] = r => r.Grows(r.Use.YellowPoints),
        [typeof(InfiniteImprint)] = r => r.Multiplies(1 + 0.1f * r.EffectsInDeck),
        [typeof(SpiralResonance)] = r => r.Compounds(1.2f, r.Use.Count(NumberType.Electro) * (1 - r.Usually(0.6f))),

        [typeof(BlazingScarResonance)] = r => r.Grows(r.Use.Marks + r.Use.Red),
        [typeof(FlamePower)] = r => r.Multiplies(1 + r.Bonus, share: 1 - r.Usually(0.35f)),
        [typeof(RedMistEnhance)] = r => r.Multiplies(1.3f, r.Use.AtLeast(r.Use.Red, 1)),
        [typeof(InfernoPact)] = r => r.Compounds(1.05f, 0.3f * r.Use.AtLeast(r.Use.Overloaded(Red), 1)),
        [typeof(SamsaraCycle)] = r => r.Multiplies(1 + 0.1f * r.Use.AtLeast(r.Use.Overloads, 1) + 0.2f * r.Use.Overloaded(Red)),
        [typeof(AshenCalibration)] = r => r.Ripens(0.01f * r.Use.LowMarks),
        [typeof(VulcanBlessing)] = r => r.Counts(r.Usually(0.7f * Choice)),
        [typeof(StellarCinder)] = r => r.Counts(r.Usually(r.Standing.Graces.Any(grace => grace.rogueLogic is StellarCinder) ? 0 : 0.35f)),
        [typeof(VulcanSync)] = r => r.Ripens(0.02f * r.Use.MarksWithEffect + 0.03f * r.Use.Count(NumberType.Burn), most: 1),
        [typeof(InfernoCoreOverload)] = r => r.Ripens(0.05f * r.Use.Count(NumberType.Burn), most: 0.7f),
        [typeof(LavaReservoir)] = r => r.Ripens(0.05f * r.Use.Overloaded(Red), most: 0.7f),
        [typeof(Burning)] = r => r.Multiplies(3, r.Use.AtLeast(r.Use.Overloaded(Red), 3)),
        [typeof(InfernoSupremacy)] = r => r.Multiplies(4, r.Use.AtLeast(r.Use.Overloaded(Red), 3)),
        [typeof(EmberMark)] = r => r.Multiplies(2),
        [typeof(CinderApotheosis)] = r =>
            r.Multiplies(2.5f, r.Use.IsUsual ? 0.7f : BattleArena.Enemy.BasicData.category == EnemyCategory.Minion ? 0 : 1),
        [typeof(CinderSamsara)] = r => r.Ripens(r.Usually(0.05f * (Wounds + r.Use.Count(NumberType.Burn))), most: 2),
        [typeof(InfernoFission)] = r => r.Multiplies(1 + r.Use.Overloads * (0.32f + 0.085f * r.Use.Overloads)),
        [typeof(LumiPyreReso)] = r => r.Counts(r.Usually(0.8f)),
        [typeof(MoltenSupremacy)] = r => r.Compounds(1.5f, 0.1f * r.Use.Overloads + 0.1f * r.Use.Overloaded(Red)),
        [typeof(EmberRecall)] = r => r.Compounds(2, 0.06f * r.Use.AtLeast(r.Use.Red, 1)),

        [typeof(SurgeCapacitor)] = r => r.Grows(5 * AllHealings(r)),
        [typeof(AzureResonance)] = r => r.Grows(5 * AllHealings(r)),
        [typeof(DewfallCondense)] = r => r.Grows(10 * AllHealings(r) * r.Overflow),
        [typeof(VerdantBestow)] = r => r.Earns(15 * AllHealings(r)),
        [typeof(NectarRainbow)] = r => r.Heals(r.Usually(0.3f), AllHealed(r)),
        [typeof(SproutSurge)] = r => r.Multiplies(1.4f, r.Use.IsUsual ? 0.5f : r.Standing.Health >= 0.9f * r.Standing.MaxHealth ? 1 : 0),
        [typeof(NectarAnnihilate)] = r => r.Ripens(0.01f * AllHealings(r), most: 1),
        [typeof(Rootspread)] = r => r.Earns(AllHealed(r)),
        [typeof(TealOverload)] = r => r.Grows(AllHealed(r)),
        [typeof(EternalVerdure)] = r => r.Grows(2 * AllHealed(r) * r.Overflow),
        [typeof(MotherArbor)] = r => r.Ripens(0.05f * AllHealings(r)),
        [typeof(NectarSigil)] = r => r.Grows(0.75f * AllHealed(r)).Heals(r.Usually(0.01f), 50 * AllHealed(r)),
        [typeof(SpringResonance)] = r => r.Compounds(1.15f, r.Usually(0.15f) + (r.Healed >= 0.2f * r.Standing.MaxHealth ? 0.7f : 0)),

        [typeof(AmmoOptimize)] = r => r.Grows(r.Usually(15 * (Items + 0.1f))),
        [typeof(HunterDirect)] = r => r.Counts(r.Usually(0.08f)),
        [typeof(WildSurvive)] = r => r.Counts(r.Usually(0.1f)),
        [typeof(DoubleConsume)] = r => r.Multiplies(1.7f),
        [typeof(AmmoBlast)] = r => r.Compounds(1.15f, r.Usually((Items + 0.1f) / 3)),
        [typeof(GoodOnTwo)] = r => r.Earns(r.Usually(12)),
        [typeof(DogHunt)] = r => r.Earns(r.Usually(0.15f * OrbPrice)),
        [typeof(ShopEngraving)] = r => r.Earns(r.Usually(0.25f * OrbPrice)),
        [typeof(EconomicWarfare)] = r => r.Earns(r.Usually(8)),
        [typeof(FlexibleEconomy)] = r => r.Earns(r.Usually(4)),
        [typeof(StoreDiscount)] = r => r.Earns(r.Usually(6)),
        [typeof(TacticalDeception)] = r =>
            r.Grows((r.Crystals + r.Usually(BattleController.IsMerchantMarkContainerActive() ? 60 : 16)) / 4),
        [typeof(TempVault)] = r => r,
        [typeof(DesperateMove)] = r => r,

        [typeof(CHaosCost)] = r => r.Counts(r.Usually(-Slot)),
        [typeof(CraveBet)] = r => r,
        [typeof(DeclutterFlow)] = r => r.Grows(r.Usually(r.Standing.FreeSlots > 1 ? 0.5f : 3)),
        [typeof(ImbalanceState)] = r => r.Ripens(MathF.Max(0, 0.05f * (2 * MostUsed(r.Use) - r.Use.Marks))),
        [typeof(BreakStrike)] = r => r.Multiplies(3).Counts(r.Usually(-Slot)),
        [typeof(ImbalanceBalance)] = r => r.Adds(60 * (1 + (r.Use.IsUsual ? 0 : Math.Max(0, r.Standing.FreeSlots)))),
        [typeof(ChaosProliferation)] = r => r.Ripens(r.Usually(0.06f)).Counts(r.Usually(-Slot * Math.Clamp(r.Standing.FreeSlots, 1, 3))),
        [typeof(ChaosEnd)] = r => r.Ripens(0.05f * r.Use.MarksWithEffect),
        [typeof(OblivionManifesto)] = r => r.Multiplies(4).Counts(r.Usually(-0.05f * r.EffectsInDeck)),
        [typeof(RabbleMind)] = r => r.Compounds(1.2f, r.Use.IsUsual
            ? 0.2f
            : r.Use.AtLeast(r.Use.Overloaded(Red) * r.Use.Overloaded(Yellow) * r.Use.Overloaded(Blue), 1)),
    };

    /// <summary>
    /// Blessings that mostly act once, hence the calls ending in Once. Costs are negative amounts:
    /// MoltenSpark brings hit points to 65% of the maximum, so 80 of 100 gives -15 and 40 gives 25.
    /// TealTempest trades up to 100 attack for twice as many hit points but leaves 1 attack: 61
    /// becomes -60 and 120. NectarSiphon heals 30% of the maximum already raised by 15, so 34.5 at
    /// 100. Those that go through Gifts depend on free slots: ChaosPack with a single one counts
    /// 0.7 * 0.15 = 0.105, with none 0.
    /// </summary>
    private static IReadOnlyDictionary<Type, Lore> Prayers { get; } = new Dictionary<Type, Lore>
    {
        [typeof(ThunderPremotion)] = r => r.Multiplies(1.05f),
        [typeof(ElectSurge)] = r => r.Grows(2),
        [typeof(DustHeal)] = r => Feeds(r, 2 * Math.Min(25, Standing.Used(Yellow))),
        [typeof(RiftSiphon)] = r => r.Adds(10 * r.EffectsInDeck),
        [typeof(BlazeBurst)] = r => r.Multiplies(1.1f).HealsOnce(-0.3f * r.Standing.MaxHealth),
        [typeof(BlazeConversion)] = r => r.Multiplies(1.05f),
        [typeof(MagmaShield)] = r => Feeds(r, MathF.Min(35, 5 + 2 * r.Standing.Multiplier)),
        [typeof(FissionCore)] = r => r.Adds(2 * Standing.Used(Red)),
        [typeof(MoltenSpark)] = r => r.Multiplies(MathF.Max(1, 0.35f + r.Standing.Health / r.Standing.MaxHealth))
            .HealsOnce(0.65f * r.Standing.MaxHealth - r.Standing.Health),
        [typeof(ApocalypseFlame)] = r => r.Multiplies(1.15f),
        [typeof(NectarSiphon)] = r => r.ToughensOnce(15).HealsOnce(0.3f * (r.Standing.MaxHealth + 15)),
        [typeof(RootResonance)] = r => r.HealsOnce(0.15f * r.Standing.MaxHealth).EarnsOnce(r.Standing.MaxHealth),
        [typeof(BlessedDewdrop)] = r => r.Adds(r.Standing.MaxHealth),
        [typeof(TealTranspose)] = r => Feeds(r, 2 * Standing.Used(Blue)),
        [typeof(TealTempest)] = r => r.Adds(-MathF.Min(100, r.Standing.Attack - 1)).HealsOnce(2 * MathF.Min(100, r.Standing.Attack - 1)),
        [typeof(PerpetualBloom)] = r => r.ToughensOnce(40).HealsOnce(r.Standing.MaxHealth + 40),
        [typeof(PortableWeapon)] = r => r.Adds(30),
        [typeof(SupplyOnEmergency)] = r => r.EarnsOnce(100),
        [typeof(RecycleAmmo)] = r => r.Counts(0.5f * Choice),
        [typeof(HunterService)] = r => r.Adds(4 * r.Standing.Room),
        [typeof(DimensionForge)] = r => r.Multiplies(1.5f),
        [typeof(KarmaCycle)] = r => r.Counts(Choice),
        [typeof(LatticeReplicate)] = r => r.EarnsOnce(Math.Min(500, r.Standing.Crystals)),
        [typeof(MassEnergy)] = r => r.EarnsOnce(100 * r.Standing.Graces.Count),
        [typeof(TwinDimension)] = r => r.Counts(2 * Choice),
        [typeof(VoidSpring)] = r => r.Counts(2 * Choice),
        [typeof(FlowFull)] = r => r.Adds(FlowFlush.AttackGain),
        [typeof(PowerCopy)] = r => r.Multiplies(1 + GreatPower.Bonus),
        [typeof(VoidPower)] = r => r.Counts(Slot),
        [typeof(WarCache)] = r => r.EarnsOnce(150),
        [typeof(BackupStore)] = r => r.EarnsOnce(3 * OrbPrice),
        [typeof(SalesRehearsal)] = r => r.EarnsOnce(50 * r.Standing.Graces.Count),
        [typeof(MirrowImage)] = r => Gifts(r, 1, Choice),
        [typeof(ChaosPack)] = r => Gifts(r, 2, 0.7f * Choice),
        [typeof(AbyssBox)] = r => Gifts(r, 1, 1.5f * Choice),
        [typeof(CollapseLeap)] = r => Gifts(r, 1, 3 * Choice),
        [typeof(DestitutionAmbition)] = r => r.Multiplies(1 + r.Standing.Crystals / 2000f).EarnsOnce(-r.Standing.Crystals),
        [typeof(SacriRite)] = r => r.Adds(200).Counts(-2 * Slot),
        [typeof(FinalEnd)] = r => r.Counts(-1),
        [typeof(AnnihilationRebirth)] = r => r.Counts(-Slot),
        [typeof(TyrantRule)] = r =>
            r.Adds(FlowFlush.AttackGain).Multiplies(1 + GreatPower.Bonus).Counts(-1.5f * Slot * r.Standing.Graces.Count),
    };

    /// <summary>
    /// Looks in Graces, then in Prayers, and falls back to SmallChange. Sources is not searched,
    /// and none of its types stands in the other two tables, so such a script would come out as
    /// small change here; a caller has to try Sources first, as Build does. The lookup wants the
    /// exact type, so a subclass of a listed script isn't found either.
    /// </summary>
    public static Lore Of(Type script) =>
        Graces.GetValueOrDefault(script) ?? Prayers.GetValueOrDefault(script) ?? (r => r.Counts(r.Usually(SmallChange)));

    /// <summary>Blessings that come unasked, and are lost without a free slot.</summary>
    public static Reckoning Gifts(Reckoning r, int count, float worth) => r.Counts(worth * Math.Clamp(r.Standing.FreeSlots, 0, count));

    /// <summary>
    /// Raises the maximum and the hit points by the same amount, so the new room is filled and what
    /// was missing before stays missing. MagmaShield stops at 35, which it reaches at a multiplier
    /// of 15; DustHeal stops at 50, after 25 yellow marks used. ItemLore uses it for its orbs as
    /// well.
    /// </summary>
    public static Reckoning Feeds(Reckoning r, float health) => r.ToughensOnce(health).HealsOnce(health);

    /// <summary>
    /// Number of healings, not hit points. Only complete once the sources have run, which is why
    /// its users stand in Graces. With 2 healings and the 0.25 of Rests counted in full it is 2.25,
    /// from which SurgeCapacitor grows by 5 * 2.25 = 11.25.
    /// </summary>
    private static float AllHealings(Reckoning r) => r.Healings + r.Usually(Rests);

    /// <summary>
    /// The same in hit points, with a rest taken to heal 12% of the maximum: at 100 that adds 0.25
    /// * 12 = 3 to a turn.
    /// </summary>
    private static float AllHealed(Reckoning r) => r.Healed + r.Usually(Rests * 0.12f * r.Standing.MaxHealth);

    /// <summary>
    /// ImbalanceState sets this against the rest: 3 yellow and 1 red of 4 marks give 0.05 * (2 * 3
    /// - 4) = 0.1, while an even 2 and 2 give 0.
    /// </summary>
    private static float MostUsed(TurnUse use) => MathF.Max(use.Yellow, MathF.Max(use.Red, use.Blue));
}
