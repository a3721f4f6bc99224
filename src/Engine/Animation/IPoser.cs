namespace Tavrel.Engine.Animation;

/// <summary>Tells a body how to hold itself: an animator, or a plain player of clips.</summary>
public interface IPoser
{
    void Fill(Pose pose);
}
