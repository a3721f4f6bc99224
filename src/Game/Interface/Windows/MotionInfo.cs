namespace Kestrin.General;

/// <summary>A movement and how it is to be played.</summary>
[Serializable]
public sealed class MotionInfo
{
    public Clip? motion;
    public float speed = 1;
    public bool crossFade;
    public float crossFadeSpeed = 0.3f;
}
