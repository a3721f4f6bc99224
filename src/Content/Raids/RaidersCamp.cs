/*
 * Furnishes the camp in the shop's scene: a hearth and shared props, then one complete camp for
 * each of the two factions. Both camps are built at once and handed to RaiderCampSwitcher, while
 * LarsonCampSwitcher sits on the shared ground. Everything is placed by offsets from one middle
 * point, which At turns into positions on the land.
 */
namespace Tavrel.Content.Raids;

/// <summary>The tents of the allied faction beside Larson's bus, with its chief and two of his people.</summary>
[ContentModule]
internal static class RaidersCamp
{
    private static readonly Vector2 middle = LarsonsBus.Camp;

    public static void Register() => Atlas.AddTo(SceneName.LarsonShop, site =>
    {
        site.Hearth(middle.X, middle.Y);
        var ground = new SceneObject("Camping ground");
        ground.Stand(Stock.Washing, At(site, -2.6f, 4), 145);
        ground.Stand(Stock.Barrow, At(site, -4.4f, 0.6f), 60);
        ground.Add<LarsonCampSwitcher>();
        new SceneObject("Raiders' camps").Add<RaiderCampSwitcher>(switcher => switcher.camps =
        [
            Camp(site, RaidFactions.AGR, TypeCharacter.Pell, TypeCharacter.AGRFighter2),
            Camp(site, RaidFactions.Smuggler, TypeCharacter.Nan, TypeCharacter.Smuggler),
        ]);
    });

    /// <summary>
    /// Everything that belongs to the faction, people included, ends up under the one returned
    /// object, so the switcher handles a camp as a whole.
    /// </summary>
    private static SceneObject Camp(Site site, RaidFactions faction, TypeCharacter chief, TypeCharacter follower)
    {
        var camp = new SceneObject(faction.ToString()).Off();
        // The same amount is added to all three colour components, which lightens the faction's
        // colour: 0.55 for tents, 0.4 for the flag, so the flag stays the stronger of the two.
        foreach (var (x, z, turn) in (ReadOnlySpan<(float, float, float)>)[(-4.6f, 0.6f, 95), (-2.6f, 4.2f, 145), (1.8f, 4.8f, 200)])
            camp.Stand(Stock.Tent, At(site, x, z), turn).Need<Prop>().Paint = RaidParts.ColourOf(faction) + new Vector3(0.55f);
        camp.Stand(Stock.Flag, At(site, -3.4f, -2.4f), 90).Need<Prop>().Paint = RaidParts.ColourOf(faction) + new Vector3(0.4f);
        camp.Stand(faction == RaidFactions.AGR ? Stock.ArmyBoxes : Stock.Pallets, At(site, 4.6f, 2.6f), 70);
        camp.Stand(Stock.Table, At(site, 2.6f, -3), 20).Usable<RaiderShareTrigger>("Verb/LayShareOn", "Thing/ShareTable", _ => { });

        var head = Npc.Person(chief, At(site, -0.6f, -2.6f), turn: 110);
        head.Marked(2.45f);
        head.Usable<NPC_InteractionObject>("Verb/TalkTo", RaiderFactionHelper.GetChiefNameKey(faction), talk => talk.MaximumInteractionDistance = 1.5f);
        head.Add<RaiderQuestGiver_OnApplyInteraction>();
        head.SetParent(camp);
        // Usable gives back the component, so the way to the person for parenting is through its
        // Object.
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-1.8f, 1.4f), (3.4f, 0.2f)])
            Npc.Person(follower, At(site, x, z), turn: 120).Usable<TalkRaiderObject>("Verb/TalkTo", $"NPCs/{follower}NameColor", _ => { })
                .Object.SetParent(camp);
        return camp;
    }

    /// <summary>
    /// The height is sampled at the shifted point, not at the middle, so that things follow uneven
    /// ground.
    /// </summary>
    private static Vector3 At(Site site, float x, float z) => new(middle.X + x, site.Land.Height(middle.X + x, middle.Y + z), middle.Y + z);
}
