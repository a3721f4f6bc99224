/*
 * Builds shader programs on demand: the first read of a property makes its program through Make
 * and keeps it in a field, and later reads return the same one. Instances share no programs, so
 * each has its own for its constructor switches.
 */
namespace Tavrel.Desktop.Scenery;

/// <summary>All programs for one kind of light; lamps cost time, so the day does without them.</summary>
internal sealed class LitPrograms(params string[] switches)
{
    private ShaderProgram? solid, foliage, openedProps, glass, leafyGlass, marks, creatures, fadedCreatures, growth, level, slopes, wetLevel, wetSlopes, water;

    /// <summary>
    /// LIT comes first, then the constructor's switches, then the variant's own, so WetLevel ends
    /// with GROUND, LEVEL, WET.
    /// </summary>
    private ShaderProgram Make(string fragment, params string[] more) =>
        new("film lamps vertex", ["film", "shadow", "light", fragment], ["LIT", .. switches, .. more]);

    public ShaderProgram Props => solid ??= Make("surface", "PLACED");
    public ShaderProgram Foliage => foliage ??= Make("surface", "PLACED", "LEAFY");
    public ShaderProgram OpenedProps => openedProps ??= Make("surface", "PLACED", "OPENED");
    public ShaderProgram Glass => glass ??= Make("surface", "PLACED", "OPENED", "GLASS");
    public ShaderProgram LeafyGlass => leafyGlass ??= Make("surface", "PLACED", "LEAFY", "OPENED", "GLASS");
    /// <summary>
    /// Has GLASS without OPENED, unlike the two glass programs above.
    /// </summary>
    public ShaderProgram Marks => marks ??= Make("surface", "PLACED", "GLASS", "MARK");
    public ShaderProgram Creatures => creatures ??= Make("surface", "CREATURE");
    public ShaderProgram FadedCreatures => fadedCreatures ??= Make("surface", "CREATURE", "GLASS");
    public ShaderProgram Growth => growth ??= Make("surface", "LEAFY");
    public ShaderProgram Level => level ??= Make("ground", "GROUND", "LEVEL");
    public ShaderProgram Slopes => slopes ??= Make("ground", "GROUND");
    public ShaderProgram WetLevel => wetLevel ??= Make("ground", "GROUND", "LEVEL", "WET");
    public ShaderProgram WetSlopes => wetSlopes ??= Make("ground", "GROUND", "WET");
    /// <summary>
    /// Shares the GROUND switch with the four programs above, but takes another fragment source.
    /// </summary>
    public ShaderProgram Water => water ??= Make("water", "GROUND", "WATER");
}
