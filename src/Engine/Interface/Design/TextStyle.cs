namespace Tavrel.Engine.Interface;

/// <summary>The printed weights, and a pen.</summary>
public enum FontWeight { Regular, Medium, SemiBold, Bold, Written }

/// <summary>
/// One step of the type scale. Sizes are in reference pixels (1080 lines); tracking is in parts of the size.
/// Stencil cuts bridges through closed letters, as on a stencilled kit bag: for titles only.
/// </summary>
public readonly record struct TextStyle(
    float Size, FontWeight Weight, float Tracking = 0, bool Capitals = false, bool Stencil = false, bool Figures = false, bool Slanted = false)
{
    public static readonly TextStyle
        Display = new(46, FontWeight.Bold, .05f, Capitals: true, Stencil: true),  // place names, level up
        Title = new(26, FontWeight.Bold, .07f, Capitals: true, Stencil: true),    // window titles
        Heading = new(23, FontWeight.SemiBold),                                   // item names, speakers
        Speech = new(24, FontWeight.Medium),                                      // what people say
        Strong = new(18, FontWeight.SemiBold),                                    // buttons, rows
        Body = new(18, FontWeight.Medium),                                        // running text
        Caption = new(16, FontWeight.Medium),                                     // hints, details: the smallest sentence
        Overline = new(14, FontWeight.Bold, .10f, Capitals: true),                // section labels, never sentences
        Count = new(18, FontWeight.Bold, Figures: true),                          // stack counts, timers
        Figure = new(34, FontWeight.Bold, Figures: true),                         // the big numbers
        Key = new(14, FontWeight.Bold),                                           // key hints
        Written = new(30, FontWeight.Written);                                    // what somebody wrote on paper
}
