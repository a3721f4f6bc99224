/*
 * Puts a short talk between the hero and a voice on a canvas of its own when the phone box is
 * used. PhoneCalls.Answers prepares a box: it makes it usable, sets where the hero stands and
 * gives PhoneCall the voice and the terms to say. OnApply then builds the dusk, two faces, the
 * panel and a typewriter, which gets all lines and labels at once. From there every click or key
 * to go on leads to SkipOrNext of that typewriter.
 */
namespace Tavrel.Content.Screens;

/// <summary>A phone box that still has a line. Lifting the receiver opens a short conversation, which is typed as it is said.</summary>
internal sealed class PhoneCall : EventOnApplyInteraction
{
    private const float Width = 1240, Height = 230, Margin = 44;

    private SceneObject? call;

    public TypeCharacter Voice;

    /// <summary>The voice has the first word, then they take turns.</summary>
    public string[] Lines = [];

    public override bool IsOnlyWords => true;

    public override void OnApply()
    {
        // Escape only hides a call, so the last one may still be here and has to go before a new
        // one is built.
        call.OrNone()?.Destroy();
        call = new SceneObject("Phone call");
        var canvas = call.Add<Canvas>(canvas => canvas.Order = PopupLayer.Order - 1);
        canvas.Put<Surface>("Dusk", dusk => dusk.Kind = SurfaceKind.Dusk).Area.Fill();
        var stage = new SceneObject("Stage", call).Area().Place(Side.Bottom, 0, 80, Width, Height);
        // The faces are made before the panel and begin 120 above the foot of the stage. The panel
        // is 230 high, so their lowest 110 units lie behind it.
        var hero = Face(stage, TypeCharacter.Hero, Side.BottomLeft);
        var voice = Face(stage, Voice, Side.BottomRight);
        var panel = stage.Put<Panel>("Line", panel => panel.TakesPointer = false);
        panel.Area.Fill();
        call.Add<TypewriterEffectRegular>(typed =>
        {
            // Even indices belong to the voice and odd ones to the hero: three lines go voice,
            // hero, voice.
            typed.multiStrings = [.. Lines.Select((line, i) => new MultiStrings(i % 2 == 0 ? Voice : TypeCharacter.Hero, line))];
            typed.pointer = 2;
            (typed.imageHero, typed.imageNPC) = (hero, voice);
            (typed.nameHero, typed.messageHero) = Words(panel, "Hero");
            (typed.nameNPC, typed.messageNPC) = Words(panel, "Voice");
            canvas.Put<Button>("Anywhere", anywhere =>
            {
                anywhere.Kind = ButtonKind.Bare;
                anywhere.Action = GameKeys.Interact;
                anywhere.TakesFocus = false;
                anywhere.Clicked = typed.SkipOrNext;
            }).Area.Fill();
            panel.Put<Button>("GoOn", on =>
            {
                (on.Term, on.Kind, on.Action, on.Key) = ("Journal/GoOn", ButtonKind.Quiet, GameKeys.Interact, Key.Space);
                on.TakesFocus = false;
                on.Clicked = typed.SkipOrNext;
            }).Area.Place(Side.BottomLeft, Margin - 18, 14, 170, Sizes.Button);
        });
        call.Add<ClosesWithEscape>(escape => escape.Close = () => call.SetActive(false));
        call.Add<PausesThePlayer>();
        Acting.Sound("switch");
    }

    private static SceneObject Face(Area stage, TypeCharacter who, Vector2 side) => stage.Put<Picture>($"{who}", face =>
    {
        // The hero's key is made anew for each call and so shows what he wears now; anybody else
        // has the picture of his type.
        face.Image = who == TypeCharacter.Hero ? HeroPortrait.Now : Speakers.PictureOf(who);
        face.Style = PictureStyle.Person;
        face.TakesPointer = false;
    }).Area.Place(side, 0, 120, Portrait.Width * 0.66f, Portrait.Height * 0.66f).Object;

    /// <summary>
    /// Called once for each speaker with the same insets, so both pairs of labels lie in the same
    /// place. The name has 230 - 34 - 168 = 28 units of height, the words 230 - 72 - 64 = 94.
    /// </summary>
    private static (Label Name, Label Message) Words(Panel panel, string speaker)
    {
        var name = panel.Text(speaker + " name", TextStyle.Overline, Palette.Amber);
        name.Area.Fill(Margin, 34, Margin, Height - 62);
        var message = panel.Text(speaker + " words", TextStyle.Speech, Palette.Bone, wraps: true);
        message.Smallest = 17;
        message.Area.Fill(Margin, 72, Margin, 64);
        return (name, message);
    }
}

internal static class PhoneCalls
{
    private const float StandOff = 1.1f;

    /// <param name="name">What is said are the terms Phone/, this, and a number from 1.</param>
    public static void Answers(this SceneObject box, string name, TypeCharacter voice, int lines)
    {
        box.ToTry("Verb/Use", "PhoneBox");
        box.IsUsedFromTheFront();
        // With the name X and three lines this gives Phone/X/1 to Phone/X/3, of which the voice
        // says the first and the third.
        box.Add<PhoneCall>(call => (call.Voice, call.Lines) = (voice, [.. Enumerable.Range(1, lines).Select(i => $"Phone/{name}/{i}")]));
    }

    /// <summary>The hero stands where the camera looks from.</summary>
    public static void IsUsedFromTheFront(this SceneObject box)
    {
        // Two places, 1.1 from the box along +X and -Z of the world. They do not follow the box
        // when it is turned.
        box.Need<SimpleInteractionObject>().InteractionPosition = [Side(Vector3.UnitX), Side(-Vector3.UnitZ)];

        InteractionPoint Side(Vector3 way) => new() { InteractionPosition = new("Stand", box) { Position = box.Position + way * StandOff } };
    }
}
