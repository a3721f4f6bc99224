using static Tavrel.Content.Hero.Style;

namespace Tavrel.Content.Hero;

/// <summary>Every way in which the hero fights. The first that fits his weapon counts; fists fit all.</summary>
public static class Styles
{
    public static readonly Style Fists = BareHands();

    public static readonly Style[] All =
    [
        Handgun(),
        LongGun("Crossbow", "WeaponSubtype = 51", fires: 0.06f, kick: 5, loads: true),
        LongGun("Shotgun", "WeaponSubtype = 55", fires: 0.07f, kick: 18, loads: true),
        LongGun("Rifle", "WeaponSubtype = 56", fires: 0.06f, kick: 16, loads: true),
        LongGun("Carbine", "Weapon = 6", fires: 0.24f, kick: 4, loads: false),
        Spear(), Heavy("Hammer", "Weapon = 7 & RightWeapon = 13", lands: InTime(0.72f)), Heavy("Tool", "Weapon = 7", lands: InTime(0.8f)),
        Knife(), Light("Sword", "Weapon = 5 & RightWeapon = 2", lands: 0.27f, first: 62, second: -70),
        Light("Axe", "Weapon = 5", lands: InTime(1), first: 12, second: 78),
        Fists,
    ];

    private static Style BareHands()
    {
        var guard = new Stance(new(0.17f, 1.32f, 0.3f), -45, Twist: 14) { Left = new(-0.14f, 1.3f, 0.32f) };
        var jab = guard with { Left = new(-0.02f, 1.36f, 0.8f), Twist = 42, Lean = 14, Lunge = 0.7f };
        var cross = new Stance(new(0.03f, 1.34f, 0.85f), 0, -70, Twist: -38, Lean: 18, Lunge: 0.9f) { Left = new(-0.25f, 1.25f, 0.1f) };
        var uppercut = cross with { Right = new(0.05f, 1.5f, 0.58f), Pitch = -60, Tilt = 0, Lean = 4 };
        var hook = jab with { Left = new(0.1f, 1.36f, 0.55f), Twist = 55 };
        return new("Fists", "", guard,
            (1, Blow(0.18f, guard, guard with { Twist = 0 }, jab, jab)),
            (2, Blow(0.22f, guard, guard with { Right = new(0.32f, 1.28f, 0.12f), Twist = 36 }, cross, cross)),
            (3, Blow(0.22f, guard, guard with { Left = new(-0.52f, 1.3f, 0.1f), Twist = -24 }, hook, hook)),
            (4, Blow(0.24f, guard, guard with { Right = new(0.3f, 0.95f, 0.2f), Twist = 34, Lean = 20, Lunge = 0.8f }, uppercut,
                uppercut with { Lean = -6 })));
    }

    private static Style Knife()
    {
        var guard = new Stance(new(0.26f, 1.08f, 0.34f), 55, Twist: 12, Lean: 12, Lunge: 0.4f);
        var stab = new Stance(new(0.05f, 1.22f, 0.88f), 72, Twist: -40, Lean: 22, Lunge: 1) { Left = new(-0.36f, 1.05f, -0.05f) };
        return new("Knife", "Weapon = 5 & RightWeapon = 3", guard,
            (1, Blow(0.24f, guard, guard with { Right = new(0.36f, 1.05f, 0.08f), Pitch = 75, Twist = 38 }, stab, stab)),
            (2, Swing(0.24f, guard, 75))) { Carried = new Stance(new(0.28f, 0.98f, 0.24f), 60) };
    }

    /// <param name="first">The planes of its two swings.</param>
    private static Style Light(string name, string when, float lands, float first, float second)
    {
        var guard = new Stance(new(0.28f, 1.08f, 0.34f), 28, 10, Twist: 10);
        return new(name, when, guard, (1, Swing(lands, guard, first)), (2, Swing(lands, guard, second))) { Carried = new Stance(new(0.3f, 0.95f, 0.2f), 42) };
    }

    private static Style Heavy(string name, string when, float lands)
    {
        var guard = new Stance(new(0.14f, 1.1f, 0.34f), 20, 28, Twist: 22, Lunge: 0.35f) { Left = new(0, -0.15f, 0), BothHands = true };
        return new(name, when, guard, (1, Swing(lands, guard, 6)), (2, Swing(lands, guard, 78)), (3, Swing(lands, guard, 42)),
            (4, Swing(lands, guard, 6))) { Carried = new Stance(new(0.25f, 1.2f, 0.22f), -38) }; // on his shoulder
    }

    private static Style Spear()
    {
        var guard = new Stance(new(0.2f, 1.02f, 0.02f), 78, Twist: 48, Lunge: 0.4f) { Left = new(-0.04f, 0.32f, 0), BothHands = true };
        var drawn = guard with { Right = new(0.22f, 1.04f, -0.2f), Pitch = 84, Twist = 66, Lean = -2 };
        var low = guard with { Right = new(0.08f, 1.1f, 0.6f), Pitch = 90, Twist = 8, Lean = 24, Lunge = 1, Left = new(-0.04f, 0.14f, 0) };
        var high = low with { Right = new(0.08f, 1.26f, 0.6f), Pitch = 82, Lean = 16 };
        return new("Spear", "Weapon = 7 & RightWeapon = 11", guard, (3, Blow(0.25f, guard, drawn, low, low)),
            (4, Blow(0.25f, guard, drawn, high, high))) { Carried = new Stance(new(0.33f, 1, 0.18f), 14) };
    }

    /// <param name="tilt">0 chops from above, 90 sweeps from his right, -90 from his left.</param>
    private static Clip Swing(float lands, Stance guard, float tilt)
    {
        var (aside, above) = MathF.SinCos(tilt * Euler.Degree);
        return Blow(lands, guard, At(arm: 22, pitch: -62, twist: 14 + 44 * aside, lean: -8 * above, lunge: 0.1f),
            At(arm: 92, pitch: 76, twist: -14 - 8 * aside, lean: 12 + 12 * above, lunge: 0.9f),
            At(arm: 130, pitch: 122 + 24 * MathF.Abs(aside), twist: -14 - 34 * aside, lean: 16 + 16 * above, lunge: 1));

        // The hand runs on a circle in the plane of the swing.
        Stance At(float arm, float pitch, float twist, float lean, float lunge)
        {
            var (ahead, up) = MathF.SinCos(arm * Euler.Degree);
            float reach = guard.BothHands ? 0.5f : 0.58f;
            var hand = new Vector3(guard.BothHands ? 0.04f : 0.14f, 1.28f, lean * 0.006f) + new Vector3(up * aside, up * above, ahead) * reach;
            return guard with { Right = hand, Pitch = pitch, Tilt = tilt, Twist = twist, Lean = lean, Lunge = lunge };
        }
    }

    private static Style Handgun()
    {
        var aim = new Stance(new(0.1f, 1.36f, 0.64f), 0, Twist: -22, Lunge: 0.3f) { Left = new(-0.3f, 1, 0.1f) };
        return new("Handgun", "Weapon = 8", aim, (1, Shot(0.1f, aim, kick: 18)))
        {
            Carried = new Stance(new(0.25f, 1, 0.28f), 34),
            Loading = Load(new(new(0.08f, 1.22f, 0.34f), -35) { Left = new(0, 0.02f, 0.12f), BothHands = true }),
        };
    }

    private static Style LongGun(string name, string when, float fires, float kick, bool loads)
    {
        var aim = new Stance(new(0.15f, 1.24f, 0.26f), 0, Twist: 40, Lean: 8, Lunge: 0.45f) { Left = new(-0.05f, 0.03f, 0.3f), BothHands = true };
        var loading = aim with { Right = new(0.16f, 1.1f, 0.24f), Pitch = -28, Tilt = -18, Left = new(-0.05f, 0.03f, 0.14f) };
        return new(name, when, aim, (1, Shot(fires, aim, kick, loads ? loading : null)))
        {
            Carried = new Stance(new(0.14f, 1.04f, 0.2f), -52, -62) { Left = new(-0.05f, 0.03f, 0.3f), BothHands = true },
            Loading = loads ? Load(loading with { Twist = 0, Left = new(-0.05f, 0.03f, 0.26f) }, (0.3f, "OnCockingWeapon")) : null,
        };
    }
}
