/*
 * Hands a brass bell from a shelf in the town to the counter at home. Register adds the shelf to
 * one scene and the counter to the other, and a single saved flag links them. Uncollected sets the
 * flag when the hero has the postbag; when either scene starts, its component reads the flag and
 * shows or hides the bell, so it is seen in one of the two places.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>
/// Among the things in Masters' Row that nobody collected stands a brass bell: "Wilma, paid". Gudrun gives it to whoever shows her the postbag, and
/// from then on it stands on the counter at home.
/// </summary>
[ContentModule]
internal static class CounterBell
{
    /// <summary>
    /// The saved flag goes by this name, so changing it would put the bell back on the shelf in
    /// saved games.
    /// </summary>
    private const string Key = "WilmasBellIsHome";

    private static readonly Model bell = new(() => new MeshKit(2380).Paint(PlankDark).Column(0, 0, 0, 0.03f, 0.15f, 12)
        .Paint(Brass * 1.15f).Lathe(12, (0.04f, 0.13f), (0.1f, 0.12f), (0.15f, 0.07f), (0.17f, 0.02f)).Column(0, 0.17f, 0, 0.04f, 0.02f, 6)
        .Blob(new(0, 0.22f, 0), new(0.045f), 0, 0), loose: true);

    /// <summary>A shelf of what is ready, with a label on each thing.</summary>
    private static readonly Model shelf = Stock.Low(() =>
    {
        var kit = new MeshKit(2381).Paint(PlankDark).Legs(0.9f, 0.2f, 1).Paint(Plank).Cuboid(0, 0.4f, 0, 2, 0.05f, 0.5f)
            .Cuboid(0, 1, 0, 2, 0.05f, 0.5f);
        Vector3[] tones = [Teal, Leather, Steel, Mustard];
        for (int i = 0; i < 4; i++)
            kit.Paint(tones[i]).Cuboid(i * 0.46f - 0.7f, 0.45f, 0, 0.3f, kit.Dice(0.2f, 0.4f), 0.3f, 0.03f).Paint(Paper)
                .Mark(new(i * 0.46f - 0.7f, 0.56f, 0.16f), 0.1f, 0.07f);
        return kit.Paint(Copper).Column(-0.62f, 1.05f, 0, 0.26f, 0.15f, 9).Paint(Linen).Cuboid(0.66f, 1.05f, 0, 0.34f, 0.2f, 0.3f, 0.04f);
    }, 2, 1.3f, 0.5f);

    /// <summary>
    /// The bag counts whether it is carried or worn: the item count is asked first, and then the
    /// equipped things are searched by ID.
    /// </summary>
    private static bool HasPostbag => InventoryManager.GetItemCount(ItemName.Clothes_Postbag) > 0
        || Array.Exists(InventoryManager.GetAllCurrentEquippableItemsInventory(), worn => worn.ID == (uint)ItemName.Clothes_Postbag);

    private static bool IsHome => PlayerPrefsX.GetBool(Key);

    public static void Register()
    {
        Atlas.AddTo(SceneName.Town_of_Masters, site =>
        {
            var things = site.Put(shelf, 5.2f, 13.2f, 200);
            // Bell is filled in while the component is being added, because Started uses it to
            // decide whether the bell is shown.
            things.Add<Uncollected>(waiting => waiting.Bell = things.Part("Bell", bell));
            // The upper board begins at 1 and is 0.05 thick, so the bell stands right on top of
            // it.
            things.Need<Uncollected>().Bell.LocalPosition = new(0, 1.05f, 0.05f);
            things.ToTry("Verb/Look", "Uncollected");
        });
        Atlas.AddTo(SceneName.Home, site =>
        {
            var counter = site.Spot("Counter bell", new(PostOffice.CounterX + 0.6f, PostOffice.CounterZ), 180, room: 0);
            counter.Part("Bell", bell).LocalPosition = new(0, 1.06f, 0);
            counter.ToTry("Verb/Ring", "CounterBell");
            counter.Add<Rung>();
        });
    }

    private sealed class Uncollected : EventOnApplyInteraction
    {
        public SceneObject Bell = null!;

        public override bool IsOnlyWords => true;

        /// <summary>
        /// The flag is asked first, as the hero may still have the postbag after the bell has gone.
        /// Without the bag he just reads the label. With it, the flag is saved before the bell
        /// vanishes, and both messages follow.
        /// </summary>
        public override void OnApply()
        {
            if (IsHome) QuestHelper.ShowAllert("CounterBell/Others");
            else if (!HasPostbag) QuestHelper.ShowAllert("CounterBell/Label");
            else
            {
                PlayerPrefsX.SetBool(Key, true);
                Bell.SetActive(false);
                ItemSounds.Play("doorbell");
                QuestHelper.ShowAllert(["CounterBell/Label", "CounterBell/Yours"]);
            }
        }

        protected override void Started() => Bell.SetActive(!IsHome);
    }

    private sealed class Rung : EventOnApplyInteraction
    {
        public override void OnApply() => SoundSource.PlayAt(Audio.Clip("doorbell"), Position);

        /// <summary>
        /// Hides the whole spot, and the ringing with it, until the flag is set.
        /// </summary>
        protected override void Started() => Object.SetActive(IsHome);
    }
}
