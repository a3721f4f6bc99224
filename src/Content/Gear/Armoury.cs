/*
 * Turns the tables of items, looks and feels into templates from which held weapons and tools are
 * made. Register runs first and adds a factory to the catalogue for each item that qualifies; the
 * look and the mesh wait until something asks for them. A factory calls Make, which builds the
 * object, its controller and its tip, and then hands over to the gun or the hand arm branch by the
 * number of tracers. Tool parts are added on top of either branch when the feel has sparks.
 */
namespace Tavrel.Content.Gear;

/// <summary>Makes every weapon and tool as it is held: the template "Worn/" with the name of the item, its grip at the origin.</summary>
[ContentModule]
public static class Armoury
{
    /// <summary>Automatic guns rattle faster than they wound.</summary>
    private const float RoundsASecond = 9;

    /// <summary>A gun whose barrel is shorter than that is drawn so much larger than it is, or it would be lost in the fist.</summary>
    private const float Short = 0.4f, Larger = 1.3f;

    /// <summary>
    /// Read when the first look is asked for, not at registration, and then shared by all items.
    /// </summary>
    private static readonly Lazy<Dictionary<string, TableRow>> looks = new(() => Look.Read("weapons.tsv"));

    private static readonly ParticleStyle smoke = new(Paints.Paper, Paints.Linen, 0.06f, 0.2f, 0.4f)
        { Shape = ParticleShape.Puff, Alpha = 0.6f, Rise = 0.8f, Spread = 1, Drag = 5 };
    private static readonly ParticleStyle bullet = new(Paints.LampLight * 1.5f, Paints.Flame, 0.06f, 0.05f, 0.14f)
        { Shape = ParticleShape.Tracer, Spread = 0, Glows = true };

    /// <summary>
    /// Takes the place of the whole bullet trail on a gun whose "burns" column is filled.
    /// </summary>
    private static readonly ParticleStyle flare = new(Paints.Paper * 1.6f, Paints.Red * 1.3f, 0.1f, 0.08f, 0.2f)
        { Shape = ParticleShape.Tracer, Spread = 0, Glows = true };

    /// <summary>An empty case, twice its true size, or nobody would see it.</summary>
    private static readonly ParticleStyle brass = new(Paints.Brass * 1.25f, Paints.Brass, 0.04f, 0.035f, 1.1f)
        { Shape = ParticleShape.Lump, Rise = 1, Fall = 9, Spread = 0.25f, Streak = 0.012f };

    /// <summary>
    /// Must spell the same key as Register, which builds it from the "name" column, so a member of
    /// ItemName and its line in items.tsv have to agree to the letter.
    /// </summary>
    public static string Key(ItemName item) => EquipmentHandler.Templates + item;

    public static void Register()
    {
        // Keyed by the "family" column, though an item's icon is looked up here too. Two lines
        // with the same family make ToDictionary throw.
        var feels = Table.Read(Path.Combine(ContentFolder.Of("Gear"), "feel.tsv")).ToDictionary(row => row["family"]);
        foreach (var item in Table.Read(Path.Combine(ContentFolder.Of("Items"), "items.tsv")))
        {
            // The icon is tried first and the family second, so a line in feel.tsv named after an
            // icon overrides the line of its family. An item with neither is skipped, and so is
            // alchemy without "tool=" in its traits, even when a feel was found.
            if (!feels.TryGetValue(item["icon"], out var feel) && !feels.TryGetValue(item["family"], out feel)
                || item["family"] == "alchemy" && !item["traits"].Contains("tool=")) continue;
            // An icon without a line in weapons.tsv throws when the look is first used, not here.
            // Lazy keeps that exception, so later uses throw it again.
            var look = new Lazy<Look>(() => Look.Of(
                looks.Value.GetValueOrDefault(item["icon"]) ?? throw item.Wrong($"weapons.tsv has no line for {item["icon"]}"),
                item.Whole("tier"), typeof(HandArms), typeof(Firearms)));
            // The missile is left out because MakeGun hangs it on the gun as an object of its own,
            // which can be shown apart from the rest.
            var model = new Model(() => look.Value.Without(Firearms.Missiles).AddTo(new MeshKit()), loose: true);
            Catalogue.Add(EquipmentHandler.Templates + item["name"], () => Make(item["name"], look.Value, model, feel));
        }
        Catalogue.Add(DroneController.Template, ReviveDrone.Make);
    }

    private static SceneObject Make(string name, Look look, Model model, TableRow feel)
    {
        var held = new SceneObject(name);
        var body = new SceneObject("Model", held);
        body.Add<Prop>(prop => prop.Model = model);
        // The scale goes on the body, so the tip and all that hangs from it grow too: a gun of
        // size 0.3 has its muzzle 0.39 before the grip. At exactly 0.4 nothing is enlarged.
        if (feel.Whole("tracers") > 0 && look.Size < Short) body.LocalScale = new(Larger);
        var weapon = held.Add<WeaponController>();
        weapon.volume = 1;
        weapon.audioSource = held.Add<SoundSource>(source => { source.SpatialBlend = 1; source.Near = 4; source.Far = 0; });
        weapon.Impact = new(feel.Real("stop"), feel.Real("shake"), feel.Whole("tracers"));
        // A gun points along +Z at the height of its bore, a hand arm straight up along +Y. Impact
        // has to be set before this line, which reads its tracers, and before the branches below,
        // which copy it with changes.
        weapon.Tip = new("Tip", body) { LocalPosition = weapon.Impact.Tracers > 0 ? new(0, Firearms.Bore, look.Size) : new(0, look.Size, 0) };
        if (weapon.Impact.Tracers > 0) MakeGun(weapon, look, feel);
        else MakeHandArm(weapon, look, feel);
        if (feel["sparks"] != "") MakeTool(held, weapon.Tip, look, feel);
        return held;
    }

    private static void MakeHandArm(WeaponController weapon, Look look, TableRow feel)
    {
        weapon.typeWeaponAudio = TypeWeaponAudio.melee;
        weapon.melee_swing_Clip = Sound(feel, "sound");
        weapon.melee_hit_Clip = Sound(feel, "hit");
        // Dividing by the largest channel brings the colour to full brightness: (0.2, 0.4, 0.1)
        // becomes (0.5, 1, 0.25). A quarter of that is then mixed into the paper white.
        weapon.Impact = weapon.Impact with { Cuts = feel["hit"] is "hit-blade" or "hit-stab", Edge = Vector3.Lerp(Paints.Paper, look.Second / MathF.Max(look.Second.X, MathF.Max(look.Second.Y, look.Second.Z)), 0.25f) };
        if (!look.Has(HandArms.Glow)) return;
        var sparks = weapon.Impact.Sparks with { From = look.Trim, To = look.Trim };
        weapon.Impact = weapon.Impact with { Sparks = sparks, Edge = look.Trim, Shocks = true };
        weapon.hitEffectParticle = Burst(weapon.Tip!, sparks, 8);
    }

    private static void MakeGun(WeaponController weapon, Look look, TableRow feel)
    {
        float flash = feel.Real("flash");
        weapon.Impact = weapon.Impact with
        {
            Trail = flash > 0
                ? bullet with { SizeFrom = 0.06f + 0.03f * flash } : bullet with { From = Paints.Linen, To = Paints.Linen, Alpha = 0.6f },
            Flashes = flash > 0,
        };
        // Comes after the choice by flash, so that the flare wins over either trail.
        if (feel["burns"] != "") weapon.Impact = weapon.Impact with { Trail = flare, Burns = true };
        if (flash > 0)
        {
            new SceneObject("Fire", weapon.Tip).Add<MuzzleFire>(fire => fire.Size = SizeOfFire(flash));
            weapon.shootEffectParticle = Burst(weapon.Tip!, smoke with { SizeTo = 0.14f + 0.08f * flash, Life = 0.35f + 0.2f * flash }, 6, new(0, 0, 1.2f));
            // The offset is taken from the muzzle, so the cases leave at three tenths of the
            // barrel: with size 0.6 the tip is at 0.6 and they appear at 0.18.
            if (ThrowsCases(feel))
                Burst(weapon.shootEffectParticle.Object, brass, 1, new(1.7f, 1.2f, -0.5f)).Object.LocalPosition = new(0, 0, -0.7f * look.Size);
            new SceneObject("Light", weapon.Tip).Add<MuzzleLight>(light => light.Strength = MathF.Min(flash, 1));
        }

        if (feel["sound"] == "automatic")
        {
            weapon.typeWeaponAudio = TypeWeaponAudio.streamingShoot;
            weapon.streamingShoot_Clip_Main = Sound(feel, "sound");
            weapon.streamingShoot_Clip_Fade = Audio.Clip("automatic-tail");
            // The tracers, cases and fire of an automatic hang together on this object, which
            // starts switched off, so that one switch governs them all.
            var stream = new SceneObject("Stream", weapon.Tip);
            stream.SetActive(false);
            weapon.streamingShoot_bulletTracer =
                stream.Add<ParticleEmitter>(them =>
                {
                    them.Kind = bullet with { Streak = 0.015f, Life = 0.18f };
                    them.Rate = RoundsASecond;
                    them.Push = new(0, 0, 26);
                });
            new SceneObject("Cases", stream) { LocalPosition = new(0, 0, -0.7f * look.Size) }
                .Add<ParticleEmitter>(them => { them.Kind = brass; them.Rate = RoundsASecond; them.Push = new(1.7f, 1.2f, -0.5f); });
            new SceneObject("Fire", stream).Add<MuzzleFire>(fire => { fire.Size = SizeOfFire(flash); fire.Rate = RoundsASecond; });
        }
        else
        {
            weapon.typeWeaponAudio = TypeWeaponAudio.onceShoot;
            weapon.onceShoot_Clip = Sound(feel, "sound");
        }

        if (Array.Find(Firearms.Missiles, look.Has) is { } missile)
        {
            Part(LaidIn.Loaded, missile);
            // The shape of the bolt includes the drawn string. Without this second part the bow
            // would have no string once the bolt is gone.
            if (missile == Firearms.Bolt) Part(LaidIn.Spent, Firearms.Slack);
            weapon.Object.Add<LaidIn>();
        }

        // Each part is made at once but hidden, and is listed with its kind in the settings. None
        // is left out, since Modification would give it the shape of its last case.
        foreach (var kind in Enum.GetValues<WeaponModification>().Where(kind => kind != WeaponModification.None))
        {
            var part = new SceneObject(kind.ToString(), weapon.Tip!.Parent);
            part.SetActive(false);
            part.Add<Prop>(prop => prop.Model = new(() => Firearms.Modification(kind, look.Size), loose: true));
            weapon.WeaponModificationSettings.Add(new(kind, part));
        }

        // Keeps the colours and size of the look but draws a single shape, beside the tip on the
        // body, so that it shares the body's scale.
        void Part(string name, GearPart shape) => new SceneObject(name, weapon.Tip!.Parent)
            .Add<Prop>(prop => prop.Model = new(() => (look with { Parts = [shape] }).AddTo(new MeshKit()), loose: true));
    }

    private static float SizeOfFire(float flash) => 0.7f + 0.7f * flash;

    /// <summary>A revolver keeps them, and what shoots nails or flares has none.</summary>
    private static bool ThrowsCases(TableRow feel) =>
        feel["sound"] is "pistol" or "rifle" or "carbine" or "shotgun" && feel["family"] != "nail-gun" && feel["burns"] == "";

    private static void MakeTool(SceneObject held, SceneObject tip, Look look, TableRow feel)
    {
        var tool = held.Add<InstrumentController>();
        tool.Particles = Burst(tip, ParticleStyle.Spark with { Life = 0.6f, Spread = 2.2f, Fall = 6 }, feel.Whole("sparks"));
        if (feel["work"] != "") tool.InteractionHitAudio = Sound(feel, "work");
        // What has neither a disc nor a glow makes noise on the hit alone. The others also get a
        // looping source at the tip, and a disc decides the sound if a look has both.
        if (!look.Has(HandArms.Disc) && !look.Has(HandArms.Glow)) return;
        tool.InteractionEffectAudio = Audio.Clip(look.Has(HandArms.Disc) ? "drill" : "blowtorch");
        tool.InteractionAudioSource = tip.Add<SoundSource>(source => source.Loop = true);
    }

    /// <summary>
    /// Gives an emitter that stays quiet until it is played: no steady rate, no loop and no start
    /// of its own, just the given count in one short burst.
    /// </summary>
    private static ParticleEmitter Burst(SceneObject at, ParticleStyle kind, int count, Vector3 push = default) =>
        new SceneObject("Burst", at).Add<ParticleEmitter>(
        them =>
        {
            them.Kind = kind;
            them.Burst = count;
            them.Push = push;
            them.Rate = 0;
            them.Seconds = 0.05f;
            them.Loops = false;
            them.PlaysOnStart = false;
        });

    /// <summary>
    /// A clip that is named in the table but does not exist stops the making with an error that
    /// points to the row, instead of leaving a silent weapon.
    /// </summary>
    private static SoundClip Sound(TableRow feel, string column) =>
        Audio.Clip(feel[column]) ?? throw feel.Wrong($"there is no sound {feel[column]}");
}
