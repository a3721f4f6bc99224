/*
 * Sets up the six reporting cameras with their cable, and lets the hero put some of them out of
 * action from behind. Watched goes through the masts in order: the first only stands there, the
 * one at PartyHat is switched off under its hat, and the rest get a Blindable back. Those backs
 * share one Cloakroom, whose count decides whether a Blind works quietly or screams. The deed is
 * written to the location's data under Record, and Blind reads it back when it starts.
 */
namespace Tavrel.Content.Places;

/// <summary>
/// Six cameras, and whatever each of them takes for news. They report what moves while their eye is open: stand still, and it passes on. From behind
/// they can be given a hat, or three blows, which everybody hears.
/// </summary>
internal sealed partial class NamelessCave
{
    private const string Record = "BlindCameras";

    /// <summary>Then all cameras see, whatever has become of them: the Observers have been round.</summary>
    private static readonly QuestTest hasComeToBeSeen = new JournalQuest(SmilePlease.QuestId).Active;

    /// <summary>
    /// In the order the cable visits them. A camera's index here is also its number in the saved
    /// record, so a mast put in between would shift what the record says about those after it.
    /// </summary>
    private static (Vector2 At, float Turn, float Reach)[] Masts =>
    [
        (first + new Vector2(-2.8f, 3), 150, 2.6f), (tent + new Vector2(5, 4.4f), 220, 2.4f), (middle + new Vector2(-2.6f, 3), 90, 2.2f),
        (middle + new Vector2(2.6f, 3), 270, 2.2f), (store + new Vector2(-3.6f, 4), 140, 2.6f), (bareWall + new Vector2(1.6f, 0), 300, 2.2f),
    ];

    private static void Watched(Site site)
    {
        var cloakroom = PaperHats(site);
        var cameras = Masts;
        foreach (var (index, (at, turn, reach)) in cameras.Index())
        {
            var eye = ReportingCamera.Put(site, index + 1, at, turn, reach, blinks: true, light: new(5.4f, 0.7f, 0.5f));
            // The test is handed over as a delegate, so it is asked whenever it is called and not
            // settled once while the site is built.
            var camera = eye.Need<ReportingCamera>();
            (camera.IsPortrait, camera.Words) = (static () => hasComeToBeSeen.Holds, "NamelessCave/Reported");
            if (index == PartyHat)
            {
                eye.SetActive(false);
                Hat(site, at, turn);
                site.Lamp(at.X - 0.8f, 2, at.Y - 1.2f, new(3.2f, 1.6f, 0.8f), 6.5f, 0.03f); // the rats have seen to that
            }
            else if (index > 0) Blindable(site, cloakroom, eye, index, at, turn);
        }
        // Takes up the cable where Mouth leaves it, half a metre south of the first mast.
        site.Lay(liveCable, 2, [.. cameras.Select(camera => camera.At + new Vector2(0, -0.5f)), screens]);
    }

    /// <summary>In a ring, since it can't tell on them.</summary>
    private static void RatsDance(Site site, Vector2 middle)
    {
        const int Rats = 4;
        var ring = site.Point("Dance", middle);
        ring.Add<RotateObj>(turning => turning.RotationSpeed = 46);
        for (int i = 0; i < Rats; i++)
        {
            // With four rats they stand 90 degrees apart, each turned a further 90 to run along
            // the ring: rat 1 is at x + 0.9, turned 180.
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / Rats);
            site.Put(Bestiary.SpeciesOf(Breed.Rat, Tier.T1).Model, middle.X + sine * 0.9f, middle.Y + cosine * 0.9f, i * 360f / Rats + 90,
                Gaits.Scurry).Object.Into(ring);
        }
    }

    /// <summary>On its left lens.</summary>
    private static SceneObject Hat(Site site, Vector2 at, float turn)
    {
        var hat = site.Point("Hat", at);
        // The offset is turned with the camera, so the hat keeps to the same lens whichever way
        // the mast faces.
        hat.LocalPosition += Vector3.Transform(new(-0.25f, 3, 0.1f), Euler.Of(turn));
        hat.Part("Party hat", partyHat);
        return hat;
    }

    private static Cloakroom PaperHats(Site site)
    {
        var box = site.Spot("Box of paper hats", tent + new Vector2(-1.9f, -0.6f), 20, room: 0);
        box.Part("Look", QuestProps.PaperHats);
        box.Reusable("Verb/Take", "Thing/PaperHats");
        Cues.Put(site.Point("Hats for the radar", default), cues => cues.While(!new JournalQuest(BadSignal.QuestId).At("PaperHat"), box));
        return box.Add<Cloakroom>();
    }

    private static void Blindable(Site site, Cloakroom hats, SceneObject eye, int number, Vector2 at, float turn)
    {
        // Steps 0.8 m back against the way it looks: the camera at (-2.6, 11) with turn 90 has its
        // back at (-3.4, 11).
        var behind = at - 0.8f * new Vector2(MathF.Sin(turn * Euler.Degree), MathF.Cos(turn * Euler.Degree));
        var back = site.Spot($"Back of camera {number + 1}", behind, turn, room: 0);
        back.Reusable("Verb/Blind", "Thing/WatchingCamera", seconds: 1.5f);
        back.Add<Blind>(blind =>
        {
            (blind.Hats, blind.Eye, blind.Number) = (hats, eye, number);
            blind.Hat = Hat(site, at, turn).Off();
        });
    }

    /// <summary>How many paper hats the hero has about him.</summary>
    private sealed class Cloakroom : EventOnApplyInteraction
    {
        /// <summary>
        /// Enough for the four cameras that can be blinded, with one to spare.
        /// </summary>
        private const int Box = 5;

        public int Taken;

        public override void OnApply()
        {
            Taken = Box;
            Acting.Sound("paper");
            Status.Instance?.AddQuestMessage("NamelessCave/HatsTaken");
            Object.Need<SimpleInteractionObject>().CanInteract = false;
        }
    }

    /// <summary>With a hat it is done quietly; without one it takes three blows, and the cave comes to look.</summary>
    private sealed class Blind : EventOnApplyInteraction
    {
        private const float HeardWithin = 22;

        public Cloakroom Hats = null!;
        public SceneObject Eye = null!, Hat = null!;
        public int Number;

        private bool hasHat;

        private static string Known => LocationManager.GetAdditionalData(Record) ?? "";

        public override void OnApply()
        {
            bool isHat = Hats.Taken > 0;
            if (isHat) Hats.Taken--;
            else Scream();
            // A digit and a letter per camera: number 2 under a hat and number 5 beaten give
            // "2h5b". The lookup in Restore relies on numbers of one digit.
            LocationManager.SetAdditionalData(Record, $"{Known}{Number}{(isHat ? 'h' : 'b')}");
            Show(isHat);
        }

        protected override void Started() => StartRoutine(Restore());

        private IEnumerator<Wait> Restore()
        {
            // The record is read only once the location manager has finished its own start.
            yield return Wait.Until(static () => LocationManager.Instance is { isInitializationCompleted: true });
            // In "2h5b" number 5 is found at 2 and the letter after it is 'b', so no hat. A camera
            // not in the record is left as it is.
            if (Known.IndexOf($"{Number}", StringComparison.Ordinal) is >= 0 and var at) Show(Known[at + 1] == 'h');
        }

        private void Show(bool isHat)
        {
            hasHat = isHat;
            Object.Need<SimpleInteractionObject>().CanInteract = false;
            LookAgain();
            Every(0.5f, LookAgain);
        }

        /// <summary>
        /// Runs twice a second, because the quest can begin or end after the blinding. The eye is
        /// set first, since the hat depends on it: an eye that is open again wears none. This
        /// component sits on the back and not on the eye, so switching off the eye doesn't stop it.
        /// </summary>
        private void LookAgain()
        {
            Eye.SetActive(hasComeToBeSeen.Holds);
            Hat.SetActive(hasHat && !Eye.IsActiveSelf);
        }

        private void Scream()
        {
            Acting.Sound("item-breaks");
            SoundSource.PlayAt(Audio.Clip("alarm"), Position);
            // Measured from the camera's back. Without location settings there is nobody to call,
            // and those with another kind of movement are passed over.
            foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
                if (Vector3.Distance(one.Position, Position) < HeardWithin) (one.MovementController as EnemyMovementController)?.HeroSpotted();
        }
    }
}
