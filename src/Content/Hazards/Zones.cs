namespace Tavrel.Content.Hazards;

/// <summary>Leaks that hurt the hero alone. A gas mask helps against gas and steam, nothing against current.</summary>
internal static class Zones
{
    /// <summary>Yellow, or it couldn't be seen over grass, and thin: what lies in it has to be seen.</summary>
    private static readonly ParticleStyle gas = ParticleStyle.Poison with
        {
            From = Paints.Rgb(0xE9E24E), To = Paints.Rgb(0xB4BC3C), SizeFrom = 0.14f, SizeTo = 0.42f, Rise = 0.12f, Spread = 0.3f, Glows = true, Alpha = 0.5f,
        },
        steam = new(Paints.Paper, Paints.Mint, 0.08f, 0.4f, 1) { Shape = ParticleShape.Puff, Rise = 1.5f, Spread = 0.9f },
        sparks = ParticleStyle.Spark with { From = Paints.Neon, To = Paints.Sky, SizeFrom = 0.055f, Life = 0.3f, Spread = 2.6f, Streak = 0.09f };

    /// <summary>A cloud that always lies there.</summary>
    public static SmokeDamage Gas(this Site site, Vector2 at, Vector2 size, int damage = 6) =>
        site.Cloud("Gas", at, size, always: true).Add<SmokeDamage>(zone => zone.Damage = damage);

    /// <summary>A cloud that comes in bursts while the hero is in its place.</summary>
    public static SmokeHarm PulsingGas(this Site site, Vector2 at, Vector2 size, int damage = 6)
    {
        var cloud = site.Cloud("Pulsing gas", at, size, always: false);
        cloud.Add<SmokeEmissionTrigger>();
        return cloud.Add<SmokeHarm>(zone => zone.Damage = damage);
    }

    /// <summary>A pipe whose valves puff in turn while the hero is near.</summary>
    public static SmokePipeEffect SteamPipe(this Site site, Vector2 at, float turn, float length = 6, int valves = 3, int damage = 6)
    {
        var pipe = site.Hazard("Steam pipe", at, turn).WithVolume(8, length + 6, length / 2);
        pipe.Shows(HazardModels.Pipe, new(1, 1, length)).Block(new(0.3f, 0.5f, 1), new(0, 0.25f, 0.5f));
        pipe.Sounds("gas-hiss", loops: true);
        return pipe.Add<SmokePipeEffect>(effect => effect.smokeList = [.. Enumerable.Range(0, valves).Select(i =>
        {
            var outlet = pipe.Emits(steam, 16, new(0, 0.7f, (i + 0.5f) * length / valves));
            outlet.Object.Shows(HazardModels.Valve).LocalPosition = new(0, -0.7f, 0);
            outlet.Object.WithVolume(2.4f, length / valves).Need<Collider>().Enabled = false;
            outlet.Object.Add<SmokeDamage>(zone => zone.Damage = damage);
            return outlet;
        })]);
    }

    /// <summary>A puddle with a live cable in it.</summary>
    public static ElectricDamage LivePuddle(this Site site, Vector2 at, float radius = 1.5f, int damage = 6)
    {
        var puddle = site.Hazard("Live puddle", at).WithRoundVolume(radius - 0.3f).KeepsHeroClear();
        puddle.Shows(HazardModels.LivePuddle, new(radius, 1, radius));
        puddle.Sounds("live-wire", always: true);
        puddle.Add<LiveCable>(cable => cable.Radius = radius);
        return puddle.Add<ElectricDamage>(zone => { zone.Damage = damage; zone.hitDamageFrequency = 0.6f; zone.Strikes = Shocked.Touch; });
    }

    /// <summary>A round zone in which radiation rises each second. The hood of the radiation suit keeps it out.</summary>
    public static SceneObject Radiation(this Site site, Vector2 at, float radius, float eachSecond = 1)
    {
        var zone = site.Point("Radiation", at).WithRoundVolume(radius);
        zone.Emits(sparks with { From = Paints.Slime, Spread = 0.5f }, radius * 8, Vector3.UnitY, always: true,
            extent: new(radius * 1.5f, 1, radius * 1.5f));
        zone.Add<AreaStatAffectorExtention>(area =>
        {
            area.stat = ItemManager.database.Hero.statRadiation;
            area.changeOnEnter = area.changeOnExit = false;
            area.onStayChangeAmount = eachSecond;
            area.excludEquippableItems = [ItemName.Clothes_RadiationHood];
        });
        return zone;
    }

    private static SceneObject Cloud(this Site site, string name, Vector2 at, Vector2 size, bool always)
    {
        var cloud = site.Hazard(name, at).WithVolume(size.X, size.Y).KeepsHeroClear();
        cloud.Shows(HazardModels.Drum);
        cloud.Emits(gas, (always ? 0.45f : 1) * size.X * size.Y, new(0, 0.4f, 0), always, extent: new(size.X, 0.3f, size.Y));
        cloud.Sounds("gas-hiss", always: true);
        return cloud;
    }
}
