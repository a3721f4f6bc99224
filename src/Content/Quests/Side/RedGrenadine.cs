/*
 * Builds a quest on the cold beach: from a puddle the hero follows red footprints to a trolley,
 * reads the orders, fights, fetches a bottle from the hut and serves it. Write does it all, and
 * the positions bar and hut tie together the steps, the props and the prints. The trolley serves
 * for the reading and the serving and is kept with the steps between. The bag and the first row of
 * prints go to the helper through Script.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>Red footprints lead from chair to chair. They belong to a waiter, who is one bottle short and has the hero's order.</summary>
internal sealed class RedGrenadine() : QuestStory("Side_RedGrenadine")
{
    private const string Served = "WaiterHasServed";

    private static readonly Vector3 syrup = Rgb(0xA81E30);

    private static readonly Model beachBag = new(() =>
    {
        var kit = new MeshKit(2320);
        // Five strips of 0.17 make a bag 0.85 wide; the even ones are navy, so both edges are.
        kit.Repeat(5, 0.17f, (x, i) => kit.Paint(i % 2 == 0 ? Navy : Linen).Cuboid(x, 0, 0, 0.17f, 0.5f, 0.36f, 0.02f));
        kit.Paint(syrup).Cuboid(0.18f, 0, 0.01f, 0.36f, 0.14f, 0.38f, 0.02f);
        foreach (float z in (float[])[-0.14f, 0.14f])
            kit.Paint(Leather).Rod(new(-0.2f, 0.48f, z), new(-0.1f, 0.74f, z), 0.02f, 4).Rod(new(-0.1f, 0.74f, z), new(0.1f, 0.74f, z), 0.02f, 4)
                .Rod(new(0.1f, 0.74f, z), new(0.2f, 0.48f, z), 0.02f, 4);
        return kit;
    }, loose: true);

    private static readonly Model puddle = new(() => new MeshKit(2321).Paint(syrup, 0.03f).Blob(new(0, 0.01f, 0), new(1.1f, 0.06f, 0.8f), 0.12f)
        .Blob(new(0.5f, 0.01f, 0.4f), new(0.5f, 0.05f, 0.4f), 0.1f).Paint(Pine).Cuboid(0.1f, 0.02f, 0.1f, 0.2f, 0.05f, 0.12f)
        .Cuboid(-0.22f, 0.02f, -0.1f, 0.12f, 0.08f, 0.1f).Paint(Paper).Cuboid(0.36f, 0.02f, -0.14f, 0.14f, 0.04f, 0.16f), loose: true);

    /// <summary>Two shelves on wheels, laid for one, with the order pad on top.</summary>
    private static readonly Model trolley = Stock.Low(() =>
    {
        var kit = new MeshKit(2322).Paint(Steel).Legs(0.55f, 0.3f, 0.95f).Paint(Mustard).Cuboid(0, 0.3f, 0, 1.2f, 0.06f, 0.7f)
            .Cuboid(0, 0.95f, 0, 1.3f, 0.06f, 0.76f, 0.02f);
        // The bottles stand on the lower shelf, whose top is 0.3 + 0.06, and their necks begin at
        // 0.66, where the 0.3 of the body ends.
        kit.Repeat(4, 0.26f, (x, i) => kit.Paint(i % 2 == 0 ? Pine : Rgb(0xB08A3C)).Column(x, 0.36f, 0, 0.3f, 0.07f)
            .Column(x, 0.66f, 0, 0.14f, 0.03f, 5));
        return kit.Paint(Paper).Cuboid(0.32f, 1.01f, 0.1f, 0.3f, 0.03f, 0.4f).Paint(Steel).Column(-0.34f, 1.01f, 0, 0.34f, 0.09f, 7)
            .Paint(syrup).Column(-0.04f, 1.01f, 0.14f, 0.18f, 0.06f, 6);
    }, 1.3f, 1, 0.8f);

    private static readonly Model crate = new(() =>
    {
        var kit = new MeshKit(2323).Paint(Plank).Cuboid(0, 0, 0, 0.7f, 0.3f, 0.5f);
        // Of the three places the middle one holds the red bottle, 0.3 tall; the others get a flat
        // disc of 0.03. The neck goes on at 0.6, where that bottle ends.
        kit.Repeat(3, 0.2f, (x, i) => kit.Paint(i == 1 ? syrup : Charcoal).Column(x, 0.3f, i == 1 ? 0 : 0.1f, i == 1 ? 0.3f : 0.03f, 0.07f, 6));
        return kit.Paint(syrup).Column(0, 0.6f, 0, 0.12f, 0.03f, 5);
    }, loose: true);

    protected override void Write()
    {
        In(SceneName.ColdBeach);
        // What the hero looks into wears the puddle model, though it is named Bag. The bag itself
        // is set up in the script below.
        StartsWith(Prop("Bag", puddle, At(7, 1.2f), "Verb/LookInto", seconds: 1), level: 9, after: "BadSignal1Isle");
        OnStart(new MessageQuestAction("StartQuest:RedGrenadine"));

        Vector2 bar = new(16.6f, 1.6f), hut = new(12.9f, -5.9f);
        // Kept in a variable because several steps share it: read in Orders, used again in Serve,
        // and passed to With in between so that it stays.
        var atBar = Prop("Trolley", trolley, At(bar.X, bar.Y, turn: 165), "Verb/Read", seconds: 1);
        Go("Follow", At(bar.X, bar.Y), radius: 3).With(atBar);
        Use("Orders", atBar);
        Defend("Queue", At(24, 8), (Trade.Bather, 2), Breed.Runner).With(atBar);
        var bottle = Prop("Bottle", crate, At(hut.X, hut.Y), "Verb/Take", seconds: 1);
        Use("Fetch", bottle).With(atBar);

        // Leaves the trolley at (15.6, 0.6), goes round by the hut and comes back to (16.6, 0.6),
        // so the prints show a walk there and back.
        var followed = Footprints(QuestMarks.RedFootprint,
            (bar.X - 1, bar.Y - 1), (13.2f, -4), (11.6f, -4.6f), (12, -3.4f), (14.8f, -3.6f), (bar.X, bar.Y - 1));
        // The waiter is made with Served, the message that the Serve step sends when it is done,
        // so both must use this constant.
        var waiter = Extra(At(bar.X + 1, bar.Y + 1),
            place => Staff.UntilTold("Waiter", Trade.Clerk, place, 200, Idles.Sway, Served));
        Use("Serve", atBar).With(followed, waiter).ThenSends(Served);

        Reward(experience: 220, gold: 5, (Heal_SecondBreakfastTier1, 2), Food_RumBottle);
        Script<RedGredanideQuestHelper>((script, set) =>
        {
            script.quest = Id;
            script.bag = set.Group("Beach bag", (beachBag, 6.3f, 1.9f, 160));
            script.bag.SetActive(true);
            // Starts beside the puddle and ends 1.4 from the trolley, so it leads to the place the
            // Follow step asks for. It begins switched off, and the helper holds it.
            script.steps = set.Site.Footprints(QuestMarks.RedFootprint, (7.4f, 2), (8.2f, 7.2f), (11.6f, 7), (16.4f, 7.6f), (bar.X, bar.Y + 1.4f))
                .Into(set.Root).Off();
        });
    }
}
