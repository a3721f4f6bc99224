/*
 * Lays a table plate by plate as the cook walks round it. Lay sets the salt on the table, gives it
 * this component and hangs four hidden or shown plates on it. Started then looks every 0.3 seconds
 * at where the cook is: at the pot the table is cleared, and near a plate that plate appears.
 */
using static Tavrel.Engine.Models.Paints;
using static Tavrel.Game.Characters.AICommand;
using static Tavrel.Game.Characters.AICommand.AnimationNames;

namespace Tavrel.Content.Places;

/// <summary>Four plates, salt, and nobody. Once Jack is at his fire he lays them himself, one for each of his crew, whoever comes.</summary>
internal sealed class Supper : Component
{
    /// <summary>Jack's way: the pot, and each corner of the table.</summary>
    public static readonly (float X, float Z, AnimationNames Does, float Seconds, float Turn)[] Round =
    [
        (26, -18.6f, Idle, 9, 340), (26.1f, -20.6f, Idle, 2, 140), (25.9f, -23, Idle, 2, 60), (29, -23.7f, Idle, 2, 320),
        (29.4f, -21.2f, Idle, 2, 240),
        (27.4f, -19.4f, Idle, 0, 0),
    ];

    private const float ArmsLength = 1.9f;

    private static readonly Model salt = new(() => new MeshKit(2300).Paint(Tin).Column(0, 0, 0, 0.14f, 0.04f, 6)),
        plate = new(() => new MeshKit(2313).Paint(Paper).Column(0, 0, 0, 0.03f, 0.15f, 9), loose: true);

    private readonly List<SceneObject> plates = [];
    private SceneObject? cook;

    public static void Lay(Site site, Vector2 table, float turn)
    {
        const float Top = 0.78f;
        var laid = site.Decorate(salt, table, turn, lift: Top).Object;
        laid.Add<Supper>(supper =>
        {
            foreach (var (x, z) in new[] { (-0.5f, -0.2f), (-0.5f, 0.22f), (0.5f, 0.22f), (0.5f, -0.2f) })
            {
                var one = laid.Part("Plate", plate);
                // Measured from the salt, which is already lifted to the table top, so y is 0.
                one.LocalPosition = new(x, 0, z);
                supper.plates.Add(one);
            }
        });
    }

    protected override void Started() => Every(0.3f, () =>
    {
        if (cook.OrNone() == null && (cook = World.FindObject(RipleysCrew.Cook)) == null) return;
        // At most one plate appears at each look, the first hidden one within reach.
        if (Vector3.Distance(cook!.Position, new(Round[0].X, 0, Round[0].Z)) < 0.3f) foreach (var one in plates) one.SetActive(false);
        else plates.Find(one => !one.IsActiveSelf
            && Vector3.Distance(one.Position with { Y = 0 }, cook.Position with { Y = 0 }) < ArmsLength)?.SetActive(true);
    });
}
