namespace Tavrel.Game.Interface;

/// <summary>Switching its toggle on asks for one level of picture quality.</summary>
public sealed class ToggleQualityParams : Component
{
    public int index;

    protected override void Created() => Object.Get<Toggle>()?.Changed += isOn =>
    {
        if (isOn) SetQualityGraphics.SetQuality(true, index);
    };
}
