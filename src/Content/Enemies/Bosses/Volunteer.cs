using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Enemies;

/// <summary>
/// The Volunteer, who drank the first glass. He counts, runs eleven steps and turns, and whoever stands beyond the eleventh has time. A letter
/// from home seats him.
/// </summary>
internal static class Volunteer
{
    private const float Counting = 1.3f, Dazed = 3.4f;

    private static readonly Vector3 gown = Rgb(0xA8CDB4);

    /// <summary>The stand has come along from the ward, with an empty bag.</summary>
    private static readonly Model dripStand = new(() => new MeshKit(2130).Paint(Steel * 1.1f).Rod(new(0, -0.7f, 0), new(0, 1.05f, 0), 0.035f, 6)
        .Rod(new(-0.26f, 1, 0), new(0.26f, 1, 0), 0.025f, 5).Shine(Mint, 0.4f).Blob(new(0.24f, 0.78f, 0), new(0.2f, 0.34f, 0.1f), 0, 0)
        .Paint(Iron).Box(new(0, -0.7f, 0), new(0.5f, 0.06f, 0.08f)).Box(new(0, -0.7f, 0), new(0.08f, 0.06f, 0.5f)),
        loose: true);

    private static readonly Pose counts = new() { Hips = -6, Chest = -18, Head = -14, ArmL = (166, 10), ElbowL = 12, HandL = 30, ArmR = (30, 30),
        LegR = 34, KneeR = 60 },
        stops = new() { Hips = 16, Chest = 46, Head = 24, ArmL = (10, 24), ArmR = (16, 24), LegL = 26, KneeL = 44, LegR = 14, KneeR = 34 },
        listens = new()
        {
            Hips = -8, Chest = 14, Neck = 8, Head = (18, 0, 14), ArmL = (58, 0, -14), ElbowL = 60, ArmR = (52, 0, -14), ElbowR = 70,
            LegL = (104, 14), KneeL = 118, FootL = 20, LegR = (104, 14), KneeR = 118, FootR = 20,
        };

    public static readonly Nature Nature = new(Gaits.Stomp, 1.25f, [Idles.Sway, Idles.Count], [Blows.Overhead, Blows.Swipe], Voice.Of("overtimer"),
        "hit-hammer")
    {
        Outfit = Cast.Patient with
        {
            Figure = new(Shoulders: 1.45f, Belly: 1.3f, Limbs: 1.5f, Height: 1.75f), Shirt = gown, Trousers = gown, Tool = dripStand,
            Habit = Postures.Upright,
        },
        Extra = Setup,
    };

    private static void Setup(EnemyCharacterController enemy, Species species)
    {
        enemy.EnemyTier = Tier.T4;
        enemy.Object.Need<Animator>().Controller = Machine(species);
        enemy.Object.Add<EffectsBossRotten>();
        enemy.Object.Add<BossQuestHelper>(helper => helper.bossName = species.Name);
        var legs = enemy.Object.Need<EnemyMovementController>();
        legs.RenderVisuals = null;
        legs.MovingSpeedMultiplayer = 1;
        legs.SpecialAttacksList.Add(enemy.Object.Add<ElevenSteps>(run =>
        {
            run.SkillCooldown = 7;
            run.SkillCooldownTimer = 4;
            run.sound = Audio.Clip("step-metal");
            run.dust = Signs.Burst(enemy.Object, "Dust", Signs.Quake, 8, 0.1f);
        }));
        Specialities.ShowLane(enemy, ElevenSteps.Reach, enemy.Object.Need<ElevenSteps>().Length);
    }

    /// <summary>To what all enemies can do he adds the run, the turn at its end, and the letter.</summary>
    private static StateMachine Machine(Species species)
    {
        var common = species.Machine;
        return new()
        {
            States =
            [
                .. common.States,
                new("Count", new()
                {
                    Name = "count", Seconds = Counting, Events = [(0, "Threaten"), (Counting - 0.01f, nameof(ElevenSteps.StepsBegun))],
                    Keys = [(0, new()), (Counting * 0.4f, counts), (Counting, counts)],
                }) { Tag = "Slam" },
                new("Run", Gaits.Run) { Tag = "Special", Speed = 0.9f },
                new("Turn", new()
                {
                    Name = "turn", Seconds = Dazed, Events = [(0.05f, nameof(EffectsBossRotten.ShakeCamera)), (Dazed, "SpecialCompleted")],
                    Keys = [(0, stops), (Dazed * 0.8f, stops), (Dazed, new())],
                }) { Tag = "Open" },
                new("Listen", new()
                {
                    Name = "listen", Seconds = VolunteerController.SecondsOfListening,
                        Events = [(VolunteerController.SecondsOfListening, "AttackCompleted")],
                    Keys = [(0, new()), (0.5f, listens), (VolunteerController.SecondsOfListening - 0.5f, listens),
                        (VolunteerController.SecondsOfListening, new())],
                }) { Tag = "Open" },
            ],
            Transitions =
            [
                new("*", "Listen", "Sit"), new("Listen", "Idle1"), new("*", "Count", "SpecialAttack1Trigger"), new("Count", "Run"),
                new("Run", "Turn", "Turned", 0.05f), new("Turn", "Idle1"), .. common.Transitions,
            ],
            Triggers = [.. common.Triggers, "Sit", "Turned"],
        };
    }
}
