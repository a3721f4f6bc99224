namespace Tavrel.Content.Hero;

/// <summary>
/// How he carries his weapon while he stands and goes: a rifle in both hands before his chest, a hammer on his shoulder, a blade low and ahead. While
/// somebody hunts him he holds it as he fights with it, and a key that comes before it is ready again draws it back at once. The legs still swing his
/// arms a little.
/// </summary>
internal sealed class Carries : Component
{
    /// <summary>What is left of the swing that walking gives a hand with a weapon, and how fast he takes it up.</summary>
    private const float Swings = 0.18f, ASecond = 6, DrawsASecond = 9;

    private static readonly Bone[] right = [Bone.ArmR, Bone.ElbowR, Bone.HandR], left = [Bone.ArmL, Bone.ElbowL, Bone.HandL];

    private static readonly Bone[] trunk = [Bone.Chest];

    private readonly Pose carried = new(), ready = new(), drawn = new();
    private PlayerMainCharacterController hero = null!;
    private Presence presence = null!;
    private (int, int, int) weapon;
    private Style style = Styles.Fists;
    private float withRight, withLeft, alert, drawnBack;
    private bool canDrawBack;

    protected override void Started()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        presence = Object.Need<Presence>();
        Object.Need<Creature>().Manner += Carry;
    }

    protected override void LateFrame()
    {
        var body = hero.animator;
        TakeUp((body.GetInt("Weapon"), body.GetInt("RightWeapon"), body.GetInt("WeaponSubtype")));
        bool isFree = style.Carried != null && !presence.HasPutAwayHisWeapon && !body.GetBool(Recovery.Flag), goes = body.StateName is "Idle" or "Walk" or "Run";
        DrawBack(GameTime.Delta);
        float step = ASecond * GameTime.Delta;
        alert = Math.Clamp(FightWatch.IsHunted ? 1 : 0, alert - step, alert + step);
        withRight = Math.Clamp(isFree && (goes || body.StateTag == "Idle") ? 1 : 0, withRight - step, withRight + step);
        withLeft = Math.Clamp(isFree && goes && (style.Carried!.Value.BothHands || FightWatch.IsHunted && style.Guard.BothHands) ? 1 : 0, withLeft - step, withLeft + step);
    }

    /// <summary>A blow that has begun goes on from there.</summary>
    private void DrawBack(float seconds)
    {
        bool waits = canDrawBack && hero is { HasToWait: true, movementController.IsBlowOnItsWay: true };
        drawnBack = Math.Clamp(waits ? 1 : 0, drawnBack - DrawsASecond * seconds, drawnBack + DrawsASecond * seconds);
    }

    private void TakeUp((int, int, int) next)
    {
        if (weapon == next) return;
        weapon = next;
        style = Array.Find(Styles.All, one => hero.animator.Holds(one.When)) ?? Styles.Fists;
        style.Carried?.Fill(carried);
        (style.Guard with { Twist = 0 }).Fill(ready);
        canDrawBack = style.DrawBack(drawn);
    }

    private void Carry(Pose pose)
    {
        Take(right, withRight * (1 - Swings * (1 - withLeft)));
        Take(left, withLeft);
        foreach (var part in (ReadOnlySpan<Bone[]>)[right, left, trunk])
            foreach (var bone in part) pose[bone] = pose[bone] * (1 - drawnBack) + drawn[bone] * drawnBack;

        void Take(Bone[] arm, float share)
        {
            if (share <= 0) return;
            foreach (var bone in arm) pose[bone] = pose[bone] * (1 - share) + (carried[bone] * (1 - alert) + ready[bone] * alert) * share;
        }
    }
}
