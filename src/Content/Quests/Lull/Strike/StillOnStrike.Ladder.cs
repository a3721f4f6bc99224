using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>The stamp falls, nobody hears a thing, and four people go up a ladder.</summary>
internal sealed partial class StillOnStrike
{
    private const float Near = 7, SecondsApart = 1.3f, SecondsToClimb = 2.4f, Top = 4;

    /// <summary>From when to when the last one has a word for the hero. He goes up at the next blow.</summary>
    private const float TurnsRound = 5.4f, GoesUp = StampMill.Beat + 0.2f;

    private static readonly Clip climb = new()
    {
        Name = "climb", Seconds = 0.9f, Loops = true,
        Motion = (t, pose) =>
        {
            float reach = MathF.Sin(t * MathF.Tau);
            (pose[Bone.ArmL], pose[Bone.ArmR]) = (126 + reach * 26, 126 - reach * 26);
            (pose[Bone.ElbowL], pose[Bone.ElbowR]) = (34 - reach * 22, 34 + reach * 22);
            (pose[Bone.LegL], pose[Bone.LegR]) = (42 - reach * 34, 42 + reach * 34);
            (pose[Bone.KneeL], pose[Bone.KneeR]) = (58 - reach * 42, 58 + reach * 42);
            pose[Bone.Head] = 16;
        },
    };

    /// <summary>The pickets can only leave at a blow of the stamp, and not while the hero fights or looks through something.</summary>
    private static SceneObject Ear(Vector3 place, Func<SceneObject?> leader, string[] words)
    {
        var ear = new SceneObject("Ear") { LocalPosition = place };
        var film = Climb(new SceneObject("Way up", ear).Off(), place, words);
        film.Ended += () => QuestBus.Send(ear, Unheard);
        World.Find<StampMill>()?.Fell += () =>
        {
            if (ear.OrNone() == null || CutScene.IsPlaying || Controls.IsInWindow || leader() is not { } picket
                || PlayerMainCharacterController.Instance is not { IsDead: false, IsLooting: false, IsPressed: false } hero
                || Vector3.Distance(hero.Position, place) > Near || Vector3.Distance(picket.Position, place) > Near) return;
            picket.Need<Creature>().Enabled = false; // they are seen on the ladder now
            World.FindObject(Procession.Name)?.SetActive(false);
            film.Object.SetActive(true);
        };
        return ear;
    }

    /// <summary>One after the other, from the line at its foot. The last turns round and says goodbye, and goes up when the stamp falls again.</summary>
    private static CutScene Climb(SceneObject root, Vector3 mill, string[] words)
    {
        var way = Places.NumberFour.WayUp;
        var outward = Vector3.Transform(Vector3.UnitZ, Euler.Of(Places.NumberFour.WayUpTurn));
        Vector3 foot = new Vector3(way.X, 0, way.Y) + outward * 0.75f, top = foot - outward * 0.8f + Vector3.UnitY * Top;
        var film = new CutSceneBuilder(root, GoesUp + SecondsToClimb + 0.4f).Look(0, foot + outward + Vector3.UnitY * Top / 4, 0.8f, distance: 0.95f)
            .About(World.Find<StampMill>()?.Object).Caption(0.4f, words[0]).Caption(3, words[1]).Caption(TurnsRound, words[2]);
        foreach (var (index, who) in others.Prepend(RebelNewHope).Index())
        {
            bool isLast = index == others.Length;
            float goes = isLast ? GoesUp : 0.8f + index * SecondsApart, isUp = goes + SecondsToClimb;
            var place = foot + outward * (0.7f + index);
            var waits = Npc.Person(who, place, Places.NumberFour.WayUpTurn + 180, Bearing.Standing);
            var climbs = new SceneObject($"{who} on the ladder");
            climbs.Add<ClipPlayer>(player => player.Add(climb, climb.Name));
            climbs.Add<Creature>(body => body.Model = Role.Of(who).Model);
            if (isLast) film.Cue(TurnsRound, () => SayGoodbye(waits, mill));
            film.Move(waits, (0, place), (goes - 0.6f, place), (goes, foot)).Cue(goes, () => waits.SetActive(false))
                .Move(climbs, (0, foot), (goes, foot), (isUp, top)).Cue(goes, () => climbs.SetActive(true)).Cue(isUp, () => climbs.SetActive(false));
            climbs.Off();
        }
        return film.Scene;
    }

    private static void SayGoodbye(SceneObject last, Vector3 mill)
    {
        last.Yaw = Euler.Yaw((PlayerMainCharacterController.Instance?.Position ?? mill) - last.Position);
        Wave(last);
    }

    private static void Wave(SceneObject person) => person.Need<Creature>().Manner += static pose =>
    {
        pose[Bone.ArmR] = new Bend(160, 10);
        pose[Bone.ElbowR] = new Bend(16 + 14 * MathF.Sin((float)GameTime.Now * 7));
    };
}
