using System.Globalization;

namespace Kestrin.Holdfast.UI;

/// <summary>Shows how much there is of something, as a figure, a gauge or both.</summary>
public sealed class UIShowValue
{
    private const float Nothing = .0001f;

    public Label? textField;

    /// <summary>{0} is the value, {1} the most, {2} the one over the other.</summary>
    public string textFormat = "{0} / {1}";
    public int roundToDecimals;
    public Gauge? slider;
    public bool clearTextWhenZero, hideSliderWhenZero;

    public void Repaint(float current, float max)
    {
        bool hasText = current >= Nothing || !clearTextWhenZero;
        float share = max > 0 ? current / max : 0;
        textField?.Text = hasText ? string.Format(CultureInfo.InvariantCulture, textFormat, Rounded(current), Rounded(max), Rounded(share)) : "";
        textField?.Object.SetActive(hasText);
        if (slider == null) return;
        slider.Max = max;
        slider.Value = current;
        slider.Object.SetActive(current > Nothing || !hideSliderWhenZero);
    }

    public void HideAll()
    {
        textField?.Object.SetActive(false);
        slider?.Object.SetActive(false);
    }

    private double Rounded(float number) => Math.Round(number, roundToDecimals);
}
