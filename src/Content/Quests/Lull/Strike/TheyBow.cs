/*
 * Plays a short film in which the Observers take off their hats, bow behind the hero's back and
 * are caught at it when he turns. Film gathers them once and hooks Bow into the pose of each.
 * While the film runs, its Moves event updates one shared number, bow, which Bow reads. Released
 * unhooks them, and Ended sends the message given by the caller.
 */
namespace Tavrel.Content.Quests;

/// <summary>The row of Observers thanks the hero behind his back. He turns round a little too early.</summary>
internal static class TheyBow
{
    /// <summary>
    /// Hats come off before the bow begins, and the hero turns at 4.2 while they are still fully
    /// down.
    /// </summary>
    private const float Seconds = 8, HatsOff = 1.2f, Bows = 1.6f, Turns = 4.2f, Stands = 6.4f, SecondsToBow = 0.8f, SecondsUntilWords = 0.3f;

    private static readonly Vector3 oilskin = Paints.Rgb(0x17969A);

    private static readonly Model hat = new(() => new MeshKit(2534).Paint(oilskin * 0.82f, 0).Lathe(12, (0, 0.32f), (0.02f, 0.32f))
        .Paint(oilskin).Lathe(12, (0.02f, 0.3f), (0.06f, 0.2f), (0.14f, 0.17f), (0.19f, 0.08f)), loose: true);

    private static readonly Role role = Role.Of(TypeCharacter.Observer);

    private static readonly CreatureModel bareheaded = People.Model(role.Bareheaded, seed: (int)role.Who);

    /// <param name="over">Sent at the end.</param>
    public static SceneObject Film(Vector3 row, string words, string over)
    {
        var place = new SceneObject("Thanks") { LocalPosition = row };
        var film = new CutSceneBuilder(new SceneObject("They bow", place).Off(), Seconds).AfterTheFight();
        // They are recognised by their model, so this has to run before Wear changes it. The same
        // list serves to dress, bow and unhook them.
        var all = World.FindAll<Creature>().FindAll(static body => body.Model == role.Model);
        float bow = 0;
        film.Cue(0, () => Turn(180)).Look(0, row - Vector3.UnitZ * 1.5f, seconds: 1, distance: 0.88f).Cue(HatsOff, () => Wear(bareheaded, hat))
            .Cue(Turns, () => Turn(0)).Caption(Turns, words).Cue(Stands, () => Wear(role.Model, role.Outfit.Tool));
        // Rises over 0.8 seconds from 1.6, stays at 1 from 2.4 to 5.6 and is back at 0 by 6.4. At
        // 2 seconds it is 0.5, which bends the chest by 26.
        film.Scene.Moves += time => bow = Math.Clamp(MathF.Min(time - Bows, Stands - time) / SecondsToBow, 0, 1);
        foreach (var body in all) body.Manner += Bow;
        film.Scene.Released += () =>
        {
            // Without this the bodies would keep calling Bow after the film.
            foreach (var body in all) body.Manner -= Bow;
        };
        film.Scene.Ended += () => QuestBus.Send(place, over);
        QuestAlertUI.Instance!.After(SecondsUntilWords, () => QuestAlertUI.Instance.AfterWords(() => film.Root.SetActive(true)));
        return place;

        void Wear(CreatureModel look, Model? inHand)
        {
            foreach (var body in all) (body.Model, body.Tool) = (look, inHand);
        }

        void Bow(Pose pose)
        {
            // Added to the pose the body already has, so at 0 it changes nothing.
            pose[Bone.Chest] += new Bend(52 * bow);
            pose[Bone.Head] += new Bend(14 * bow);
        }
    }

    private static void Turn(float yaw) => PlayerMainCharacterController.Instance?.Object.Yaw = yaw;
}
