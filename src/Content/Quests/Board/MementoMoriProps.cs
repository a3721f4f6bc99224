/*
 * Builds the walk-in cold store, its striped door and a folded coat from simple solids, and the
 * state machine that swings the door. Store and door are separate models, so that the door can
 * turn on its own. The state machine looks for it as the store's child, so it has to be attached
 * under the name "Door".
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

internal static partial class QuestProps
{
    /// <summary>Wide enough to walk into, and open at the front, +Z.</summary>
    public static readonly Model ColdStore = Stock.Low(() =>
    {
        var kit = new MeshKit(2340).Paint(Linen).Cuboid(0, 0, -0.42f, 2, 2.1f, 0.16f).Cuboid(0, 0, 0, 2, 0.1f, 1)
            .Cuboid(0, 2, 0, 2.1f, 0.2f, 1.06f, 0.04f);
        kit.Both(() => kit.Cuboid(0.92f, 0, 0, 0.18f, 2.1f, 1));
        kit.Shine(Mint * 0.7f, 0.5f).Cuboid(0, 0.1f, -0.32f, 1.64f, 1.9f, 0.04f).Paint(Steel).Cuboid(0, 1, -0.12f, 1.64f, 0.04f, 0.4f);
        kit.Repeat(5, 0.32f, (x, i) => kit.Shine(i % 2 == 0 ? Teal * 1.3f : Violet, 0.3f).Column(x, 1.04f, -0.1f, 0.3f, 0.1f));
        return kit.Paint(Mustard).Cuboid(0, 2.2f, 0.2f, 0.9f, 0.3f, 0.06f).Paint(Charcoal).Cuboid(0, 2.3f, 0.24f, 0.6f, 0.08f, 0.02f);
    }, 2, 2.1f, 1);

    /// <summary>Its hinge is the origin.</summary>
    public static readonly Model ColdStoreDoor = new(() =>
    {
        // The panel is 1.6 wide and centred on x = 0.8, so one edge lies at x = 0 and a turn of
        // the model swings it about that edge.
        var kit = new MeshKit(2341).Paint(Linen * 0.94f).Cuboid(0.8f, 0.08f, 0, 1.6f, 1.92f, 0.12f, 0.03f);
        kit.Repeat(6, 0.26f, (x, i) => kit.Paint(i % 2 == 0 ? Mustard : Charcoal).Cuboid(0.8f + x, 0.3f, 0.01f, 0.26f, 0.2f, 0.13f));
        return kit.Paint(Steel).Cuboid(1.4f, 0.95f, 0.1f, 0.08f, 0.5f, 0.08f).Paint(Red)
            .Rod(new(0.8f, 1.4f, 0.05f), new(0.8f, 1.4f, 0.12f), 0.2f, 10);
    }, loose: true);

    /// <summary>
    /// There is no transition back, so an opened store stays open. The swing slows down as t goes
    /// from 0 to 1: halfway it is at -115 * 0.5 * 1.5 = -86.25 degrees, at the end at -115.
    /// </summary>
    public static readonly StateMachine ColdStoreOpens = new()
    {
        States =
        [
            new("Shut", null),
            new("Open", new() { Name = "open", Seconds = 1.2f,
                Moves = (store, t) => store.Child("Door")!.LocalAngles = new(0, -115 * t * (2 - t), 0) }),
        ],
        Transitions = [new("Shut", "Open", "OpenDoor", 0)],
    };

    /// <summary>White, with a note on top.</summary>
    public static readonly Model FoldedCoat = new(() => new MeshKit(2342).Paint(Linen * 1.05f).Cuboid(0, 0, 0, 0.6f, 0.1f, 0.44f, 0.04f)
        .Cuboid(0, 0.1f, 0.02f, 0.56f, 0.08f, 0.4f, 0.04f).Paint(Mustard).Cuboid(0.1f, 0.18f, 0.02f, 0.2f, 0.015f, 0.2f), loose: true);
}
