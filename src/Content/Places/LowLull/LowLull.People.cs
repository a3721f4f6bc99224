/*
 * Sets the walking strikers on their rounds and puts a fisherman in a drifting boat. Strikers
 * gives two people closed routes of stops, then calls Fisherman. There a timeline director moves
 * the boat along Z while the hauling state rolls it, and the man hangs on the boat as its child,
 * so both motions carry him along.
 */
using static Tavrel.Game.Characters.AICommand.AnimationNames;

namespace Tavrel.Content.Places;

/// <summary>Those who have no time to talk: they carry soup, mend nets, and go down to the meeting and up again.</summary>
internal sealed partial class LowLull
{
    private const float DriftMetres = 2.4f, DriftSeconds = 16;

    /// <summary>The fisherman hauls, and the boat goes with him.</summary>
    private static readonly StateMachine hauling = new()
    {
        States =
        [
            new("Hauls", new()
            {
                Name = "hauling", Seconds = 3.2f, Loops = true,
                Moves = (boat, share) => boat.LocalAngles = boat.LocalAngles with { Z = 4 * MathF.Sin(share * MathF.Tau) },
                Motion = (share, pose) =>
                {
                    // Runs from 0 to 1 and back within one loop, so the end fits the beginning. At
                    // full pull the chest bend goes from 34 down to 4.
                    float pull = 0.5f - 0.5f * MathF.Cos(share * MathF.Tau);
                    // The pose starts from the same idle moment each time, because the bends below
                    // are added to it.
                    Postures.Idle.Sample(0, pose);
                    pose[Bone.Chest] += new Bend(34 - 30 * pull);
                    foreach (var arm in (Bone[])[Bone.ArmL, Bone.ArmR]) pose[arm] += new Bend(58 - 24 * pull);
                    foreach (var elbow in (Bone[])[Bone.ElbowL, Bone.ElbowR]) pose[elbow] += new Bend(60 * pull);
                },
            }),
        ],
    };

    private static void Strikers(Site site)
    {
        // Soup for the gate, and the pot back.
        site.Person(TypeCharacter.RebelNewHope, -5, 4.4f).GoesRound((-5.6f, 4.8f, Talk, 9, 300), (0, -1.6f, Idle, 0, 0), (0, -26, Idle, 0, 0),
            (0.2f, -29.6f, Talk, 14, 120), (0, -26, Idle, 0, 0), (0, -1.6f, Idle, 0, 0));

        // One of the women goes to a meeting, and comes back from it.
        site.Person(TypeCharacter.SecondLostRebel, 6, 2).GoesRound((3.4f, 3.6f, Idle, 12, 60), (6, 5.6f, Idle, 0, 0), (6, 21, Idle, 0, 0),
            (2.5f, 25.2f, Talk, 10, 280), (2.6f, 22.4f, Idle, 16, 180), (6, 21, Idle, 0, 0), (6, 5.6f, Idle, 0, 0));
        Fisherman(site);
    }

    private static void Fisherman(Site site)
    {
        Vector2 at = new(-32.4f, 18.4f);
        var boat = site.Decorate(Stock.Boat, at, 4, lift: Terrain.WaterLevel - site.Land.Height(at.X, at.Y) - 0.06f).Object;
        // The drift is reckoned from this fixed spot, so it can't add up from frame to frame.
        var moored = boat.Position;
        boat.Add<Animator>(animator => animator.Controller = hauling);
        var director = boat.Add<TimelineDirector>(director =>
        {
            director.Duration = DriftSeconds;
            // One full sine in 16 seconds: 2.4 out after 4, back after 8, 2.4 the other way after
            // 12, and home at 16, where a repeat begins without a jump.
            director.Played += time => boat.Position = moored + new Vector3(0, 0, DriftMetres * MathF.Sin(time / DriftSeconds * MathF.Tau));
        });
        var man = site.Person(TypeCharacter.LostRebel, at.X, at.Y, 90);
        man.Need<NavObstacle>().Enabled = false;
        man.Position = moored + new Vector3(0, 0.25f, 0);
        // He is placed first and tied on after, as keepPlace holds him where he stands at that
        // moment.
        man.SetParent(boat, keepPlace: true);
        man.Volume(6).Add<RebelTimelineController>(work => work.director = director);
    }
}
