namespace Tavrel.Content.Npcs;

/// <summary>What the hero uses at one place has those at another see to something, with their backs to him.</summary>
internal static class Diversions
{
    private const int Come = 5;
    private const float Noticed = 14, SecondsAtIt = 60, Attention = 0.3f, BesideIt = 2.3f, Apart = 42;

    /// <summary>The ringing, as light that widens over the ground.</summary>
    private static readonly ParticleStyle waves = new(Paints.Flame, Paints.Flame, 0.4f, 2.2f, 1.1f) { Flat = 1, Soft = 1, Alpha = 0.6f, Spread = 0, Glows = true };

    private static readonly string[] employees = [.. Enum.GetNames<Trade>(), nameof(Breed.Guard), nameof(Breed.Runner), nameof(Breed.Bruiser)];

    /// <summary>Two phone boxes on one line.</summary>
    /// <param name="name">Whom it rings: its term is Thing/ and this.</param>
    /// <param name="there">The box that rings. Its front is kept free for those who answer.</param>
    public static void PhoneLine(this Site site, string name, (float X, float Z, float Turn) here, (float X, float Z, float Turn) there)
    {
        var ringing = site.Put(Stock.PhoneBox, there.X, there.Z, there.Turn);
        var box = site.Put(Stock.PhoneBox, here.X, here.Z, here.Turn);
        box.Answers("Verb/Telephone", "Thing/" + name);
        box.IsUsedFromTheFront();
        var bell = new SceneObject("Bell", ringing) { LocalPosition = new(0, 0.1f, 0) }.Off();
        new SceneObject("Lamp", bell) { LocalPosition = new(0, 2.6f, 0) }
            .Add<PointLight>(lamp => (lamp.Light, lamp.Reach, lamp.Halo, lamp.ByDay, lamp.Flicker) = (new(4, 2.6f, 0.8f), 6, 1, 0.5f, 0.4f));
        bell.Emit(waves, rate: 1.6f, default);
        var mark = bell.Mark(MarkerKind.Quest);
        (mark.markerSprite, mark.isAnimated, mark.Caption) = ("bell", true, "");
        box.Add<Diversion>(call => (call.Ends, call.Words, call.Sign) = (Gather(ringing), "PhoneLine", bell)).Begins = () =>
        {
            SoundSource.PlayAt(Audio.Clip("reel-bell"), box.Position);
            SoundSource.PlayAt(Audio.Clip("handbell"), ringing.Position);
            CameraController.Instance?.Meet(bell);
        };
    }

    /// <summary>A generator, and the floodlight that it feeds. It starts again once they have seen to the lamp.</summary>
    public static void Floodlight(this Site site, (float X, float Z, float Turn) generator, (float X, float Z, float Turn) lamp)
    {
        var mast = site.Put(Stock.Floodlight, lamp.X, lamp.Z, lamp.Turn);
        var light = new SceneObject("Light", mast) { LocalPosition = new(0.3f, 2.4f, 0.8f) };
        light.Add<PointLight>(shine => (shine.Light, shine.Reach, shine.Halo, shine.ByDay) = (new(4.2f, 4.2f, 3.6f), 8, 1, 0.4f));
        var engine = site.Put(Stock.Genset, generator.X, generator.Z, generator.Turn);
        engine.Answers("Verb/SwitchOff", "Thing/Generator");
        var hum = site.Hum("generator", generator.X, 0.5f, generator.Z, far: 9);
        engine.Add<Diversion>(cut => (cut.Ends, cut.Words, cut.Fed) = (Gather(mast), "Floodlight", [light, hum.Object])).Begins =
            () => SoundSource.PlayAt(Audio.Clip("lever"), engine.Position);
    }

    private static Lure[] Gather(SceneObject round) => [.. Enumerable.Range(0, Come).Select(i =>
        new SceneObject("Beside it", round) { LocalPosition = Vector3.Transform(new(0, 0, BesideIt), Euler.Of((i - Come / 2) * Apart)) }
            .Add<Lure>(lure => (lure.Calls, lure.Reach, lure.Seconds, lure.Attention) = (employees, Noticed, SecondsAtIt, Attention)))];

    private sealed class Diversion : EventOnApplyInteraction
    {
        public Lure[] Ends = [];
        public Action? Begins;

        /// <summary>Off until they have seen to it.</summary>
        public SceneObject[] Fed = [];

        /// <summary>Only there until they have seen to it.</summary>
        public SceneObject? Sign;

        /// <summary>What the hero is told: with /SeenTo if somebody comes, and /Nobody if not.</summary>
        public string Words = "";

        public override void OnApply()
        {
            Begins?.Invoke();
            foreach (var end in Ends) end.SetOff();
            Status.Instance?.AddRemark(Words + (Array.Exists(Ends, static end => end.HasCalled) ? "/SeenTo" : "/Nobody"));
        }

        protected override void Frame()
        {
            bool isOut = Array.Exists(Ends, static end => end.IsOut);
            Sign?.SetActive(isOut);
            foreach (var one in Fed) one.SetActive(!isOut);
            Object.Need<SimpleInteractionObject>().CanInteract = !isOut;
        }
    }
}
