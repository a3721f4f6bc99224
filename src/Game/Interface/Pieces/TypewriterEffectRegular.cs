using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interface;

public sealed record MultiStrings(TypeCharacter character, string text);

/// <summary>Types a short scripted conversation letter by letter. After its last line it switches its object off.</summary>
public sealed class TypewriterEffectRegular : Component
{
    private const float SecondsPerTick = 0.01f;

    private static readonly string[] PointerSymbols = ["", "<", "_", "|", ">"];

    private string ORIGINAL_TEXT = "";
    private int ticks, charIndex, index_of_string;

    /// <summary>A tick may begin in the next frame.</summary>
    private bool start;

    public Label messageHero = null!, nameHero = null!, messageNPC = null!, nameNPC = null!;
    public SceneObject imageHero = null!, imageNPC = null!;
    public List<MultiStrings> multiStrings = [];
    public bool LaunchOnStart = true;

    /// <summary>Ticks for each letter.</summary>
    public int timeOut = 1;

    /// <summary>Which cursor is drawn; 0 for none.</summary>
    public int pointer;

    public void StartTypewriter() => Begin(index_of_string);

    public void SkipOrNext()
    {
        if (charIndex >= ORIGINAL_TEXT.Length - 1) NextString();
        else SkipTypewriter();
    }

    public void SkipTypewriter() => charIndex = Math.Max(0, ORIGINAL_TEXT.Length - 1);

    public void NextString()
    {
        bool isLast = index_of_string + 1 >= multiStrings.Count;
        Begin(isLast ? index_of_string : index_of_string + 1);
        if (isLast) Object.SetActive(false);
    }

    /// <summary>Jumps to the end of the last line; the speaker who is shown stays.</summary>
    public void LastString()
    {
        start = true;
        ORIGINAL_TEXT = Translations.Format(multiStrings[^1].text);
        SkipTypewriter();
    }

    protected override void Started()
    {
        HideAll(TypeCharacter.None);
        if (LaunchOnStart && multiStrings.Count > 0) StartTypewriter();
    }

    protected override void Frame()
    {
        if (!start) return;
        start = false;
        if (charIndex <= ORIGINAL_TEXT.Length) StartRoutine(Tick());
    }

    private void Begin(int line)
    {
        StopRoutines();
        index_of_string = line;
        ticks = charIndex = 0;
        start = true;
        ORIGINAL_TEXT = Translations.Format(multiStrings[line].text);
        HideAll(multiStrings[line].character);
    }

    private void HideAll(TypeCharacter character)
    {
        Show(character == TypeCharacter.Hero, messageHero, nameHero, imageHero);
        Show(character > TypeCharacter.Hero, messageNPC, nameNPC, imageNPC);

        void Show(bool speaks, Label message, Label name, SceneObject image)
        {
            message.Text = "";
            name.Text = speaks ? SpokenLine.NameUnder($"NPCs/{character}NameColor") ?? "" : "";
            foreach (var part in (SceneObject[])[message.Object, name.Object, image]) part.SetActive(speaks);
        }
    }

    private IEnumerator<Wait> Tick()
    {
        // Blanks and the line breaks stand in for what is not typed yet, so that the text keeps its size.
        string rest = string.Concat(ORIGINAL_TEXT[charIndex..].Select(letter => letter == '\n' ? '\n' : ' '));
        string cursor = rest.Length > 0 ? PointerSymbols[pointer] : "";
        var label = multiStrings[index_of_string].character == TypeCharacter.Hero ? messageHero : messageNPC;
        label.Text = ORIGINAL_TEXT[..charIndex] + cursor + (rest.StartsWith(' ') ? rest[cursor.Length..] : rest);
        ticks++;
        yield return Wait.RealSeconds(SecondsPerTick); // the game may be held meanwhile
        if (ticks >= timeOut)
        {
            ticks = 0;
            charIndex++;
        }
        start = true;
    }
}
