using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>Shows whoever speaks. A model is a template with his portrait and, as its sound, his voice.</summary>
public sealed class DialogueModelsNPC : Component
{
    public const string Folder = "DialogueModels/";

    private static readonly InstanceHolder<DialogueModelsNPC> only = new();

    /// <summary>For so many letters after a mark between words, nobody speaks.</summary>
    private const int Breath = 4;

    private SpokenLine line = new(TypeCharacter.None, "");
    private double lineBegan;

    public TypeCharacter curentTypeCharacter;
    public SceneObject? modelNPC;

    public static DialogueModelsNPC? Instance => only.Value;

    /// <summary>How the speaker looks.</summary>
    public Expression Face { get; private set; }

    /// <summary>Whether the words are still being said, as fast as they are read, and he doesn't draw breath.</summary>
    public bool IsSpeaking
    {
        get
        {
            double letter = (GameTime.RealNow - lineBegan) / line.SecondsOfReading * line.Text.Length;
            return letter < line.Text.Length && line.Text.AsSpan(0, (int)letter + 1)[^Math.Min(Breath, (int)letter + 1)..].IndexOfAny(".,:?") < 0;
        }
    }

    public void ShowModelNPC(TypeCharacter type, Expression face = Expression.Own)
    {
        if (type == curentTypeCharacter && face == Face && modelNPC != null)
        {
            modelNPC.SetActive(true);
            return;
        }

        modelNPC.OrNone()?.Destroy();
        Face = face;
        modelNPC = Make(type, face, Object);
        if (modelNPC != null) curentTypeCharacter = type;
        else Log.Detail($"tried to instantate model {type}. but it does not exist");
    }

    public static SceneObject? Make(TypeCharacter type, Expression face, SceneObject parent)
    {
        string key = KeyOf($"{type}", face);
        return Catalogue.Has(key) ? Catalogue.Make(key, parent) : null;
    }

    /// <summary>The key of somebody's model with that face.</summary>
    public static string KeyOf(string who, Expression face) => face == Expression.Own ? Folder + who : $"{Folder}{who}_{face}";

    /// <summary>Draws the face of the next line on another core, so that the page turns at once.</summary>
    public void Expect(SpokenLine next)
    {
        if (next.Speaker == curentTypeCharacter && next.Face == Face || Make(next.Speaker, next.Face, Object) is not { } model) return;
        if (model.Get<Picture>()?.Image is { } image) Task.Run(() => InterfaceAssets.Pictures.Has(image));
        model.Destroy();
    }

    /// <summary>The model that is shown mumbles a sentence, and moves its mouth for all of them.</summary>
    public void Speak(SpokenLine line)
    {
        (this.line, lineBegan) = (line, GameTime.RealNow);
        AudioSettings.Instance?.SetMixerSound(modelNPC.OrNone()?.Get<SoundSource>())?.Play();
    }

    protected override void Created()
    {
        if (!only.Claim(this)) Log.Error("DialogueModelsNPC must be singletion!");
    }

    protected override void SwitchedOff() => modelNPC.OrNone()?.Destroy();
}
