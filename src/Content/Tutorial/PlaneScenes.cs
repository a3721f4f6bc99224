/*
 * Builds the cut scenes of the plane. Each public method sets cues, captions, looks and moves on a
 * CutSceneBuilder, by seconds from the scene's start, and hands the scene to Once, which ties it
 * to a TimelineActivator under a key of its own. Where a scene changes the cabin for good, a
 * handler of Ended sets the lasting state. Farewell gives back no activator but an object to
 * switch on, which waits for a talk to end before it shows the scene.
 */
namespace Tavrel.Content.Tutorial;

/// <summary>The cut scenes aboard. Each plays once in a game.</summary>
internal static class PlaneScenes
{
    private static readonly Vector3 door = new(11.4f, 0, 0), outside = new(21, 0, 0);

    /// <summary>In the dark one hears how it went. Then somebody gets up between the seats.</summary>
    public static TimelineActivator Crash()
    {
        // The fade begins as the dark ends, at 11.6, and is over at 13.4. Before it, the stills
        // end at 9.9, and an empty caption at 10.2 clears the last words. The hero stops sleeping
        // at 13, and the camera comes back from 14.4 to 15.8, just within the 16 seconds.
        const float SecondsOfDark = 11.6f, Seconds = 16;
        var scene = new CutSceneBuilder(new SceneObject("Crash"), Seconds).FadeIn(1.8f, after: SecondsOfDark)
            .Still(0.2f, 6, "intro-cabin").Still(6, 9.9f, "intro-runway")
            .Cue(0.05f, () => PlayerMainCharacterController.Instance!.SetSleeping())
            .Cue(0.1f, () => CameraController.Instance!.SetDialogueMode(0.01f))
            .Cue(0.3f, () => Acting.Sound("engine")).Caption(0.6f, "Tutorial/Crash1").Cue(0.5f, () => Acting.Sound("doorbell"))
            .Caption(3.6f, "Tutorial/Crash2")
            .Caption(6.2f, "Tutorial/Crash3").Cue(6.4f, () => Acting.Sound("alarm")).Cue(7.4f, () => Acting.Sound("engine-fails"))
            .Caption(8.4f, "Tutorial/Crash4").Cue(9, () => Acting.Sound("tree-fall")).Cue(9.3f, () => Acting.Sound("explosion"))
            .Cue(9.4f, () => Acting.Sound("glass-breaks")).Cue(9.6f, () => Acting.Sound("tree-fall")).Caption(10.2f, "")
            .Cue(SecondsOfDark, () => CameraController.Instance!.DoShake()).Caption(SecondsOfDark + 0.4f, "Tutorial/Crash5")
            .Cue(13, () => PlayerMainCharacterController.Instance!.StopSleep())
            .Cue(14.4f, () => CameraController.Instance!.SetNormalMode(1.4f)).Scene;
        return Once("firstCutScene", scene, playsAtStart: true);
    }

    /// <summary>Somebody of row eleven folds up his table, and gets up for work.</summary>
    public static TimelineActivator Riser(ActivateManager cabin, SceneObject seated)
    {
        var place = seated.Position;
        var passenger = cabin.persons.Find(static person => person.Name == ThePlane.Riser)!;
        seated.Need<Creature>().Model = passenger.Need<Creature>().Model;
        var scene = new CutSceneBuilder(new SceneObject("Riser").Off(), 5.4f);
        var riser = Staff.StandIn(passenger, place with { Z = 0.6f }, 270, Gaits.Lurch).Off();
        scene.Look(0, place, 0.7f).Caption(0.3f, "Tutorial/Riser1").Cue(1.9f, () =>
        {
            seated.SetActive(false);
            riser.Into(scene.Root);
            Acting.Sound("clerk-notice");
        }).Caption(2.4f, "Tutorial/Riser2");
        scene.Scene.Ended += cabin.Show;
        return Once("secondCutScene", scene.Scene);
    }

    /// <summary>Three come up out of the wood. Rick holds the gap against two of them, and pays for the third.</summary>
    /// <param name="panels">They hang across the cabin. The last one pushes through the middle one.</param>
    public static TimelineActivator Battle(ActivateManager cabin, SceneObject rick, SceneObject panels)
    {
        const float Seconds = 9.6f, Draws = 0.9f, Raises = 0.1f, IsStruck = 6.9f;
        const int Handgun = 8;
        List<SceneObject> fallen = [];
        var scene = new CutSceneBuilder(new SceneObject("Battle").Off(), Seconds).Look(0, door + new Vector3(2.2f, 0, 0), 0.8f, distance: 0.78f)
            .Caption(0.2f, "Tutorial/Battle1");
        var pistol = Catalogue.Template(Armoury.Key(ItemName.Weapons_SmugglingPistol))!.Copy(rick.WeaponMount()).Off();
        scene.Cue(0.3f, () => rick.Yaw = 90).Cue(Draws, () =>
        {
            rick.Need<Demeanour>().KeepsHandsFree = true;
            pistol.SetActive(true);
            Arms().SetInt("Weapon", Handgun);
            Arms().Play("Handgun");
        });
        // Whoever has gone ahead is called back behind him.
        var cover = new SceneObject("Cover", scene.Root) { LocalPosition = new(8.6f, 0, 1.2f) };
        cover.Add<ShiftHero>(shift => (shift.shiftTransform, shift.lookAt) = (cover, rick));
        Attacker(Trade.Miner, new(20, 0, -2.4f), new(15.6f, 0, -1.6f), shots: [2.2f, 2.9f]);
        Attacker(Trade.Storeman, new(21.6f, 0, -0.4f), new(15.2f, 0, 2.4f), shots: [4.6f, 5.2f]);
        // This one reaches Rick at 6.5 and strikes; Rick is hurt at 6.9, shoots him at 7.3, and
        // goes down at 7.9. The two before have no arrival time, so they walk until the shot that
        // fells them.
        Attacker(Trade.Miner, new(23.2f, 0, 1.6f), rick.Position + new Vector3(1.9f, 0, 0.1f), shots: [IsStruck + 0.4f], arrives: IsStruck - 0.4f);
        // The middle one by whole division: of five panels number 2, counted from 0. There has to
        // be at least one.
        var panel = panels.Children[panels.Children.Count / 2];
        float hangs = panel.Yaw;
        // Opens and shuts in half a second each: at 4.85 the panel is half open, from 5.1 to 6.1
        // wide open, and at 6.6 shut again. Meanwhile the last attacker is on his way to Rick,
        // whom he reaches at 6.5.
        scene.Scene.Moves += time => Swing(Math.Clamp(MathF.Min(time - 4.6f, 6.6f - time) / 0.5f, 0, 1));
        scene.Caption(3.4f, "Tutorial/Battle2").Cue(IsStruck - 0.4f, () => Acting.Sound("cadaver-attack")).Cue(IsStruck, () => Acting.Sound("hero-hurt"))
            .Cue(IsStruck + 1, () => Arms().SetTrigger("Lying")).Caption(IsStruck + 1.2f, "Tutorial/Battle3");
        scene.Scene.Ended += () =>
        {
            foreach (var one in fallen) one.SetParent(null); // they lie there when it is over
            rick.SetActive(false);
            Swing(0);
            cabin.Show();
        };
        return Once("marinerFightScene", scene.Scene);

        // Round its far edge, as a door.
        void Swing(float open)
        {
            const float HalfWide = 1.15f, Widest = 72;
            panel.LocalRotation = Euler.Of(hangs + Widest * open);
            // The edge at local x -1.15 stays where it is: the first term carries the centre out
            // from it at the new angle, the second takes off the same at the old one. With open at
            // 0 they cancel, and the panel is at its parent's origin.
            panel.LocalPosition = Vector3.Transform(Vector3.UnitX * HalfWide, panel.LocalRotation) - Vector3.Transform(Vector3.UnitX * HalfWide, Euler.Of(hangs));
        }

        Animator Arms() => rick.Need<Animator>();

        // The last of these shots fells him.
        void Attacker(Trade trade, Vector3 from, Vector3 to, float[] shots, float? arrives = null)
        {
            // There must be at least one shot, and their times must rise, since the last is taken
            // as his death and, without an arrival, as the end of his walk.
            var attacker = Staff.Posed(trade, from, 270, Gaits.Lurch);
            fallen.Add(attacker);
            var clips = attacker.Need<ClipPlayer>();
            clips.Add(Actions.Claw, "strike");
            clips.Add(Actions.Die, "die");
            scene.Move(attacker, (0, from), (arrives ?? shots[^1], to)).Cue(shots[^1], () => clips.Play("die"));
            if (arrives is { } there) scene.Cue(there, () => clips.Play("strike"));
            foreach (float shot in shots)
                scene.Cue(shot - Raises, () =>
                {
                    rick.Yaw = Euler.Yaw(attacker.Position - rick.Position);
                    Arms().SetTrigger("Attack1Trigger");
                }).Cue(shot, () =>
                {
                    // While the scene is being skipped, the shot leaves out its sound, its shake
                    // and its showing. The cue just before it still turns Rick.
                    if (CutScene.IsSkipping) return;
                    Acting.Sound("pistol");
                    CameraController.Instance!.DoShake(0.1f);
                    Shots.Show(pistol.Need<WeaponController>(), rick.Position, attacker.Position + Vector3.UnitY * 1.25f, attacker);
                });
        }
    }

    /// <summary>Miss Adair has found the handle. The slide goes down, and the next three come up it.</summary>
    public static TimelineActivator Slide(ActivateManager cabin, SceneObject slide, SceneObject curtain, SceneObject adair)
    {
        const float Falls = 1.6f, Unfolds = 1.1f;
        var scene = new CutSceneBuilder(new SceneObject("Slide").Off(), 6.8f).Look(0, door + new Vector3(4, 0, 0), 0.8f);
        // A slide for the scene only. The real one is switched on when the scene has ended, and
        // until then gives the measure for turn and top.
        var unfolding = new SceneObject("Unfolding", scene.Root) { LocalRotation = slide.Rotation }.Shows(Aircraft.Slide).Off();
        scene.About(unfolding).Caption(0.3f, "Tutorial/Slide1").Cue(Falls, () =>
            {
                unfolding.SetActive(true);
                curtain.SetActive(false);
                Acting.Sound("gas-hiss");
            }).Look(3.6f, outside, 1).Caption(4, "Tutorial/Slide2").Cue(4.2f, () => Acting.Sound("cadaver-notice"));
        scene.Scene.Moves += time =>
        {
            // From 1.6 to 2.7 seconds it grows to its full length, and at 2.15 it is at half. It
            // never goes below 0.05, so it isn't squeezed to nothing.
            unfolding.LocalScale = new(1, 1, Math.Clamp((time - Falls) / Unfolds, 0.05f, 1));
            // Scaling moves the top, so the slide is shifted back by the difference to the real
            // one's top. This has to come after the scale is set.
            unfolding.Position += slide.ToWorld(Aircraft.TopOfSlide) - unfolding.ToWorld(Aircraft.TopOfSlide); // it hangs there
        };
        foreach (var next in cabin.persons.Where(static person => ThePlane.Relief.Contains(person.Name)))
            Staff.StandIn(next, next.Position, next.Yaw, Idles.CheckWatch).Into(scene.Root);
        scene.Scene.Ended += () =>
        {
            slide.SetActive(true);
            // A cue has done this at 1.6 already; done again here, the end state doesn't hang on
            // that cue.
            curtain.SetActive(false);
            adair.SetActive(false); // she stands outside by now
            cabin.Show();
        };
        return Once("thirdCutScene", scene.Scene, playsAtStart: true);
    }

    /// <summary>Adair leaves last of the crew, and first of those who can walk: down the slide, and round the nose.</summary>
    public static SceneObject Farewell(SceneObject adair, SceneObject slide)
    {
        // She is at the top at 0.8, stays until 1.5, slides until 3.9, and is set on the ground a
        // tenth of a second later. In the 1.2 seconds left she runs 60 percent of the way to the
        // last point.
        const float Sits = 0.8f, Slides = 1.5f, Lands = 3.9f, Seconds = 5.2f;
        Vector3 top = slide.ToWorld(Aircraft.TopOfSlide), foot = slide.ToWorld(Aircraft.FootOfSlide);
        var leaving = new SceneObject("Miss Adair leaves");
        leaving.Add<Creature>(body => body.Model = adair.Need<Creature>().Model);
        var clips = leaving.Add<ClipPlayer>(player => { player.Add(Gaits.Run, "run"); player.Add(Postures.Seated, "sit"); });
        var scene = new CutSceneBuilder(new SceneObject("Farewell").Off(), Seconds).Look(0, foot, 0.8f).About(slide).Caption(0.2f, "Tutorial/Farewell")
            .Cue(0, () => adair.SetActive(false)).Cue(Sits, () => clips.Play("sit")).Cue(Lands, () => clips.Play("run"))
            .Move(leaving, (0, adair.Position), (Sits, top), (Slides, top), (Lands, foot), (Lands + 0.1f, foot with { Y = 0 }), (Seconds, Vector3.Lerp(foot, new(21.4f, 0, 6.4f), 0.6f) with { Y = 0 }));
        scene.Scene.Ended += () => adair.SetActive(false);
        var leaves = Once("stuardessGoodByeScene", scene.Scene, playsAtStart: true).Object;
        // The caller has to switch this object on. That starts AfterHerWords, which in turn
        // switches on the object that holds both the scene and its activator.
        return new SceneObject("Farewell is due").Off().Add<AfterHerWords>(due => due.Scene = leaves).Object;
    }

    /// <summary>She says what she has to say before she goes.</summary>
    private sealed class AfterHerWords : Component
    {
        private const float SecondsToBegin = 0.6f;

        public SceneObject Scene = null!;

        protected override void Started() => StartRoutine(Follow());

        private IEnumerator<Wait> Follow()
        {
            // Gives her talk time to open. Without this wait, the next line could find no talk yet
            // and let the scene begin at once.
            yield return Wait.Seconds(SecondsToBegin);
            yield return Wait.Until(static () => !QuestWindows.IsTalk);
            Scene.SetActive(true);
        }
    }

    private static TimelineActivator Once(string key, CutScene scene, bool playsAtStart = false)
    {
        // Being shown must not start the scene by itself, as that is left to the activator.
        scene.PlaysWhenShown = false;
        // A scene that plays at start shares its object with the activator, so switching that on
        // brings both. Otherwise the activator sits on an object of its own, which is on while the
        // scene's is still off.
        return (playsAtStart ? scene.Object : new SceneObject(key)).Add<TimelineActivator>(activator =>
        {
            activator.director = scene;
            activator.PPKey = key;
            activator.playsAtStart = playsAtStart;
        });
    }
}
