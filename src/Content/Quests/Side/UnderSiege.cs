/*
 * Runs a jungle quest that opens by script after an earlier one: beat the bathers, read the
 * orders, beat a second group, then take a shotgun from its post. Write declares the steps, and
 * Terminus builds the post, the tripwire and the gun for the helper script. The two halves meet
 * through the name Gun, which the last step looks up, and the message SecondBarrel, which reading
 * the orders sends and the gun answers. Positions are worked out from post, so the whole
 * arrangement moves with it.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The only good gun in the valley is tied to a post, with a string to it. It is the starter's, and calls the passengers.</summary>
internal sealed class UnderSiege() : QuestStory(UnderSiegeQuestHelper.MESSAGE)
{
    private const string Gun = "Starter's gun", SecondBarrel = "UnderSiege:SecondBarrel";

    private static readonly Vector2 post = new(30, -12.8f);

    /// <summary>
    /// Built upwards from y 0, as is the tripwire, so both need the ground height added when they
    /// are stood in the scene.
    /// </summary>
    private static readonly Model stand = new(() => new MeshKit(71).Paint(Paints.Weathered).Column(0, 0, 0, 1.25f, 0.08f, 6)
        .Paint(Paints.Sacking).Column(0, 0.95f, 0, 0.16f, 0.1f, 6).Paint(Paints.Red).Cuboid(0, 0.55f, 0.09f, 0.34f, 0.26f, 0.03f), loose: true);

    /// <summary>From the trigger down to a peg, with a rag that somebody has hung on it, so that nobody gets hurt.</summary>
    private static readonly Model tripwire = new(() => new MeshKit(72).Paint(Paints.Linen).Rod(new(0, 1.1f, 0), new(0, 0.28f, 0.5f), 0.014f)
        .Rod(new(0, 0.28f, 0.5f), new(0.2f, 0.24f, 2.3f), 0.014f).Paint(Paints.PlankDark).Column(0, 0, 0.5f, 0.4f, 0.04f, 5)
        .Column(0.2f, 0, 2.3f, 0.4f, 0.04f, 5).Paint(Paints.Red).Cuboid(0.1f, 0.1f, 1.4f, 0.03f, 0.18f, 0.22f), loose: true);

    /// <summary>An egg timer on a card.</summary>
    private static readonly Model card = new(() => new MeshKit(73).Paint(Paints.Plank).Cuboid(0, 0, 0, 0.5f, 0.7f, 0.05f, 0.01f)
        .Paint(Paints.Paper).Cuboid(0, 0.08f, 0.035f, 0.4f, 0.42f, 0.02f).Paint(Paints.Red).Blob(new(0, 0.78f, 0), new(0.2f, 0.24f, 0.2f), 0),
        loose: true);

    protected override void Write()
    {
        StartsByScript(level: 13, after: "Main_HuneTheHunters_4_new");

        In(SceneName.LevelJungleMedium);
        var orders = Prop("Orders", card, At(post.X - 0.9f, post.Y - 0.9f, turn: 150), "Verb/Read", seconds: 1.5f);
        Defend("Boarding", At(20, -4), (Trade.Bather, 4)).With(orders);
        Use("ReadOrders", orders).ThenSends(SecondBarrel);
        Defend("LastCall", At(24, -18), (Breed.Runner, 3), Breed.Cook);
        // The text is put together from the helper's own constants, so the step and the script
        // cannot drift apart in spelling.
        Use("ToGetWeapon", Resident(Gun)).Sends($"{UnderSiegeQuestHelper.MESSAGE}:{UnderSiegeQuestHelper.PARAMETR}");

        Reward(experience: 300, gold: 5, Resources_ArmorRepairKit);
        // The ! asserts that After is set, so this line depends on the after argument given to
        // StartsByScript above.
        ScriptAfter<UnderSiegeQuestHelper>(After!, Terminus);
    }

    private void Terminus(UnderSiegeQuestHelper script, StageSet set)
    {
        script.quest = Id;
        set.Zone(post + new Vector2(0.8f, -0.3f), radius: 1.5f);
        set.Site.Reserve(post + new Vector2(2.5f, -2.5f), 3.5f); // no palm between it and the camera
        float ground = set.Site.Land.Height(post.X, post.Y);
        set.Root.Stand(stand, new(post.X, ground, post.Y), 150);
        // Same foot as the stand but turned 105 instead of 150, so the string runs off at its own
        // angle while its upper end stays at the post.
        set.Root.Stand(tripwire, new(post.X, ground, post.Y), 105);

        var gun = set.Site.Spot(Gun, post, 150, room: 1);
        gun.Mark(MarkerKind.Pickup);
        var held = Catalogue.Template(Armoury.Key(Weapons_SawnoffShotgun))!.Copy(gun);
        // Relative to the gun's spot, not the world: 1.2 up puts the weapon near the top of the
        // 1.25 column, and the angles tip it.
        held.LocalPosition = new(0, 1.2f, 0.12f);
        held.LocalAngles = new(-55, 0, 0);
        script.wc = held.Need<WeaponController>();
        script.trap = gun.Usable<PickUpObject>("Verb/Take", $"Items_Name/Item_{(int)Weapons_SawnoffShotgun}", take =>
        {
            take.interactionType = InteractionType.PickUp;
            take.IgnoreAuto = true;
            take.PickUpItems = [new(ItemManager.database[Weapons_SawnoffShotgun])];
        });
        // The weapon may be gone by the time the message arrives, and OrNone with ?. then makes
        // this do nothing.
        gun.Upon(SecondBarrel, () => script.wc.OrNone()?.OnHit(false));
        // Reparenting comes last and keeps the place, so the position that Spot gave the gun is
        // not reread as an offset from the root.
        gun.SetParent(set.Root, keepPlace: true);
    }
}
