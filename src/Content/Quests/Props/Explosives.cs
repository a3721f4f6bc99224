namespace Tavrel.Content.Quests;

/// <summary>Things that a quest has the hero blow up or burn, one line each. A red ring shows where not to stand.</summary>
internal static class Explosives
{
    /// <summary>Long enough to finish setting it off and walk out of the ring.</summary>
    private const float Fuse = 5.5f, Radius = Fireball.Radius;

    /// <summary>Nobody walks through flames: a way that has been blown free is clear before he can be there.</summary>
    private const float BurnsInAWay = 1.8f, Burns = 16;

    private static readonly Vector3 carSize = new(1.7f, 1.2f, 4.1f), soot = new(0.2f, 0.17f, 0.17f);

    private static readonly ParticleStyle shards = ParticleStyle.Splinter with
        { From = Paints.Charcoal, SizeFrom = 0.13f, SizeTo = 0.1f, Spread = 7, Life = 1.2f, Ragged = 0.5f };

    /// <summary>What a blast throws about of a barrier.</summary>
    private static readonly Model boulder = new(() => new MeshKit().Paint(Paints.Stone).Blob(default, new(0.36f, 0.28f, 0.32f))),
        plank = new(() => new MeshKit().Paint(Paints.Plank).Box(default, new(0.8f, 0.06f, 0.16f)));

    private static readonly Model notice = Lettering.Board("CLOSED FOR/STOCKTAKING", Paints.Linen, Paints.Red, letters: 0.17f);

    /// <param name="name">Its message ends in this.</param>
    /// <param name="key">The car is intact while this key is stored.</param>
    public static CarExplodeObject RiggedCar(this Site site, Vector2 at, float turn, string name, string? key = null) =>
        site.Charged<CarExplodeObject>(at, turn, name, "Thing/RiggedCar", Car, car => car.ppKey = key ?? car.ppKey);

    public static RoadblockExplodeObject Roadblock(this Site site, Vector2 at, float turn, string? key = null) =>
        site.Charged<RoadblockExplodeObject>(at, turn, "Roadblock", "Thing/Roadblock",
            spot => Barrier<CarExplodeDamage>(spot, PropModels.Roadblock, new(4.5f, 1.2f, 0.9f)), block => block.ppKey = key ?? block.ppKey);

    /// <summary>Four and a half units wide. Its blast also knocks the hero down.</summary>
    public static KarstCaveExplodeObject Rockfall(this Site site, Vector2 at, float turn) =>
        site.Charged<KarstCaveExplodeObject>(at, turn, "Rockfall", "Thing/Rockfall",
            spot => Barrier<KarstCaveExplodeDamage>(spot, PropModels.Rockfall, new(4.6f, 2, 2.3f)), _ => { });

    /// <summary>As wide as a rockfall, and as loud, but somebody has built it. Its notice faces +Z.</summary>
    public static KarstCaveExplodeObject Barricade(this Site site, Vector2 at, float turn) =>
        site.Charged<KarstCaveExplodeObject>(at, turn, "Barricade", "Thing/Barricade", spot =>
        {
            var look = Barrier<KarstCaveExplodeDamage>(spot, PropModels.Barricade, new(4.6f, 2, 1.2f), PropModels.Splinters);
            look.ObjectsNormal[0].Part("Notice", notice).LocalPosition = new(0.5f, 0.6f, 0.72f);
            return look;
        }, _ => { });

    /// <summary>The hero mines the car in a timed job.</summary>
    public static CarExplodeInteractionObject CarToMine(this Site site, Vector2 at, float turn, string questID, string name, ItemName? needs = null)
    {
        var spot = site.Spot(name, at, turn, room: 2.6f);
        var car = spot.Job<CarExplodeInteractionObject>(questID, name, "Verb/Rig", "Thing/Car", seconds: 3, needs);
        car.MaximumInteractionDistance = 2.8f;
        car.explodeDelay = 2.5f;
        car.look = Car(spot);
        return car;
    }

    /// <param name="name">The place remembers it under this.</param>
    /// <param name="destroys">Gone after the blast, and together with the car on later visits.</param>
    public static CarBlastObject CarBomb(this Site site, Vector2 at, float turn, string name, params SceneObject[] destroys)
    {
        var spot = site.Spot(name, at, turn, room: 2.6f);
        spot.Add<LocationSavingObject>(saving => saving.UniqueName = name);
        foreach (var thing in destroys) thing.SetParent(spot);
        SceneObject[] apart = [.. destroys.Select(thing => InPieces(thing, spot))];
        var look = Car(spot);
        look.explodeCollider!.Destroy();
        spot.Add<ResourceController>(mark => mark.outlined = look.ObjectsNormal[0]);
        return spot.Usable<CarBlastObject>("Verb/SetOff", "Thing/RiggedCar", bomb =>
        {
            bomb.IgnoreAuto = true;
            bomb.InteractionTime = Fuse;
            bomb.MaximumInteractionDistance = 2.8f;
            bomb.damageAOE = 30;
            bomb.damageAOEDistance = Radius;
            bomb.markerAOE = look.markerAOE;
            bomb.ObjectsDestroy = [.. look.ObjectsNormal, look.marker, look.markerAOE, .. destroys];
            bomb.ObjectsBroken = [.. look.ObjectsExploded, look.exlodeParticle, .. apart];
        });
    }

    /// <summary>Only a hero who carries a gas canister can burn it.</summary>
    public static BurnBodyObject BodyToBurn(this Site site, Vector2 at, float turn)
    {
        const float Near = 1.4f, BesideIt = 1.7f; // whoever only fights or runs past it isn't told what it takes
        var spot = site.Spot("Body", at, turn, room: 1.6f);
        new SceneObject("Canister check", spot).Volume(BesideIt).Add<TriggerNeedGasCanister>();
        var flames = new SceneObject("Flames", spot).Off();
        flames.Emit(ParticleStyle.Fire with { SizeFrom = 0.34f }, rate: 70, extent: new(0.3f, 0.1f, 0.7f));
        flames.Emit(ParticleStyle.Smoke, rate: 6, extent: new(0.3f, 0.1f, 0.7f));
        flames.Sounds("fire", loops: true);
        var glow = new SceneObject("Light", flames) { LocalPosition = new(0, 0.7f, 0) }
            .Add<PointLight>(lamp => { lamp.Light = new(7.5f, 3.1f, 0.9f); lamp.Reach = 6; lamp.Intensity = 0.85f; lamp.ByDay = 0.7f; });
        glow.Object.Add<FireLightController>(flicker => { flicker._light = glow; flicker._maxStepTime = 0.22f; flicker._dMaxIntensity = 0.14f; });
        var look = new ExplosionLook
        {
            marker = spot.Marked(1.1f), markerAOE = Ring(spot, Near), exlodeParticle = flames, explodeCollider = Hurts<CarExplodeDamage>(spot, Near),
            ObjectsNormal = [spot.Part("Shroud", PropModels.Shroud)], ObjectsExploded = [spot.Part("Ashes", PropModels.Ashes).Off()],
        };
        return spot.Usable<BurnBodyObject>("Verb/Burn", "Thing/Body", body =>
        {
            body.InteractionTime = 4;
            body.look = look;
        });
    }

    private static T Charged<T>(this Site site, Vector2 at, float turn, string name, string term, Func<SceneObject, ExplosionLook> dress,
        Action<T> setup)
        where T : ExplosiveObject, new()
    {
        var spot = site.Spot(name, at, turn, room: 2.6f);
        var look = dress(spot);
        return spot.Usable<T>("Verb/SetOff", term, charge =>
        {
            charge.InteractionTime = Fuse;
            charge.MaximumInteractionDistance = 2.8f;
            charge.look = look;
            setup(charge);
        });
    }

    internal static ExplosionLook Car(SceneObject spot)
    {
        new SceneObject("Solid", spot).Block(carSize, new(0, carSize.Y / 2, 0));
        var intact = spot.Part("Intact car", Stock.Wreck);
        intact.Part("Charge", PropModels.Charge).LocalPosition = new(0, 0.9f, 1.3f);
        var burnt = spot.Part("Burnt car", Stock.Wreck).Off();
        burnt.Need<Prop>().Paint = soot;
        burnt.LocalAngles = new(0, 7, 5);
        return Blast<CarExplodeDamage>(spot, intact, burnt);
    }

    /// <summary>In the way until it is blown up.</summary>
    private static ExplosionLook Barrier<TDamage>(SceneObject spot, Model model, Vector3 size, Model? debris = null) where TDamage : CarExplodeDamage, new()
    {
        var intact = spot.Part("Barrier", model);
        intact.Block(size, new(0, size.Y / 2, 0));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) intact.Part("Charge", PropModels.Charge)
            .LocalPosition = new(0, 0, side * (size.Z / 2 + 0.45f));
        var look = Blast<TDamage>(spot, intact, spot.Part("Debris", debris ?? PropModels.Debris).Off());
        var fire = look.exlodeParticle!.Need<Fireball>();
        (fire.Burning, fire.Piece) = (BurnsInAWay, debris == null ? boulder : plank);
        return look;
    }

    private static ExplosionLook Blast<TDamage>(SceneObject spot, SceneObject intact, SceneObject wrecked) where TDamage : CarExplodeDamage, new()
    {
        var effect = new SceneObject("Explosion", spot).Off();
        Signs.Burst(effect, "Burst", shards, 40, 0.8f).PlaysOnStart = true;
        effect.Add<Fireball>(fire => (fire.Wreck, fire.Burning) = (wrecked, Burns));
        effect.Sounds("explosion");
        return new()
        {
            marker = spot.Marked(2.4f), markerAOE = Ring(spot, Radius, [.. intact.Children.Where(static part => part.Name == "Charge")]),
            exlodeParticle = effect, explodeCollider = Hurts<TDamage>(spot, Radius),
            ObjectsNormal = [intact], ObjectsExploded = [wrecked, Scorch(spot)],
        };
    }

    /// <summary>To be switched on when it is gone.</summary>
    private static SceneObject InPieces(SceneObject thing, SceneObject blast)
    {
        var pieces = new SceneObject($"{thing.Name} in pieces", blast) { Position = thing.Position, Rotation = thing.Rotation }.Off();
        pieces.Add<BlownApart>(apart => (apart.Whole, apart.Blast) = (thing.Need<Prop>().Model!, blast));
        return pieces;
    }

    /// <summary>Stays on the ground where something blew up.</summary>
    private static SceneObject Scorch(SceneObject spot)
    {
        var mark = spot.Part("Scorch", Stock.Scorch).Off();
        mark.LocalScale = new(3.4f);
        return mark;
    }

    private static SceneObject Ring(SceneObject spot, float radius, params SceneObject[] charges)
    {
        var ring = Signs.Hidden(spot, "Blast area", Signs.Ring, Signs.OverGrass, radius).Object;
        ring.Add<BlastArea>(area => area.Radius = radius);
        ring.Add<LitFuse>(fuse => fuse.Charges = charges);
        return ring;
    }

    /// <summary>The volume lasts as long as the fireball, so that the way is safe once the smoke clears.</summary>
    private static SceneObject Hurts<TDamage>(SceneObject spot, float radius) where TDamage : CarExplodeDamage, new()
    {
        var volume = new SceneObject("Blast volume", spot).Off().Volume(radius - Npc.Radius);
        volume.Add<TDamage>();
        volume.Add<BlastArea>(area => area.Radius = radius);
        volume.Add<Brief>();
        return volume;
    }

    private sealed class Brief : Component
    {
        protected override void SwitchedOn() => After(0.6f, () => Object.SetActive(false));
    }
}
