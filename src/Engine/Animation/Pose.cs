namespace Tavrel.Engine.Animation;

/// <summary>A bend for each joint. Joints that are not named stay at rest.</summary>
public sealed class Pose
{
    private readonly Bend[] bends = new Bend[Bones.Count];

    public Bend this[Bone bone] { get => bends[(int)bone]; set => bends[(int)bone] = value; }

    /// <summary>Height above the ground, for leaps.</summary>
    public float Lift { get; set; }

    /// <summary>How far the body is before the place where it stands, for lunges.</summary>
    public float Ahead { get; set; }

    /// <summary>How far it is to the right of that place, for whoever is thrown aside.</summary>
    public float Aside { get; set; }

    public Bend Hips { init => this[Bone.Hips] = value; }
    public Bend Chest { init => this[Bone.Chest] = value; }
    public Bend Neck { init => this[Bone.Neck] = value; }
    public Bend Head { init => this[Bone.Head] = value; }
    public Bend Tail { init => this[Bone.Tail] = value; }
    public Bend Lids { init => this[Bone.Lids] = value; }
    public Bend ArmL { init => this[Bone.ArmL] = value; }
    public Bend ElbowL { init => this[Bone.ElbowL] = value; }
    public Bend HandL { init => this[Bone.HandL] = value; }
    public Bend ArmR { init => this[Bone.ArmR] = value; }
    public Bend ElbowR { init => this[Bone.ElbowR] = value; }
    public Bend HandR { init => this[Bone.HandR] = value; }
    public Bend LegL { init => this[Bone.LegL] = value; }
    public Bend KneeL { init => this[Bone.KneeL] = value; }
    public Bend FootL { init => this[Bone.FootL] = value; }
    public Bend LegR { init => this[Bone.LegR] = value; }
    public Bend KneeR { init => this[Bone.KneeR] = value; }
    public Bend FootR { init => this[Bone.FootR] = value; }

    /// <summary>Sets this pose to a mix of two.</summary>
    public void Mix(Pose a, Pose b, float amount)
    {
        for (int i = 0; i < bends.Length; i++) bends[i] = a.bends[i] * (1 - amount) + b.bends[i] * amount;
        Lift = a.Lift + (b.Lift - a.Lift) * amount;
        Ahead = a.Ahead + (b.Ahead - a.Ahead) * amount;
        Aside = a.Aside + (b.Aside - a.Aside) * amount;
    }

    /// <summary>Adds a standing habit, such as a stoop, or a step into a blow, on top of what a clip does.</summary>
    public void Add(Pose habit, float amount = 1)
    {
        for (int i = 0; i < bends.Length; i++) bends[i] += habit.bends[i] * amount;
        Ahead += habit.Ahead * amount;
        Aside += habit.Aside * amount;
    }

    public void Copy(Pose from) => Mix(from, from, 0);

    /// <summary>Back to rest.</summary>
    public void Clear()
    {
        Array.Clear(bends);
        Lift = Ahead = Aside = 0;
    }

    /// <summary>Holds both arms as another one does.</summary>
    public void TakeArms(Pose other)
    {
        for (var bone = Bone.ArmL; bone <= Bone.HandR; bone++) this[bone] = other[bone];
    }

    /// <summary>Stands as another one does, and keeps what is above the hips.</summary>
    public void TakeLegs(Pose other)
    {
        bends[(int)Bone.Hips] = other.bends[(int)Bone.Hips];
        for (int i = (int)Bone.LegL; i < bends.Length; i++) bends[i] = other.bends[i];
        Lift = other.Lift;
        (Ahead, Aside) = (other.Ahead, other.Aside);
    }
}
