using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>Shows whoever speaks. A model is a template with his portrait and, as its sound, his voice.</summary>
public sealed class DialogueModelsNPC : Component
{
    public const string Folder = "DialogueModels/";

    /// <summary>Ends the key of somebody's model with a tired face.</summary>
    public const string Grave = "_Grave";

    private static readonly InstanceHolder<DialogueModelsNPC> only = new();

    private bool isGrave;

    public TypeCharacter curentTypeCharacter;
    public SceneObject? modelNPC;

    public static DialogueModelsNPC? Instance => only.Value;

    public void ShowModelNPC(TypeCharacter type, bool isGrave = false)
    {
        if (type == curentTypeCharacter && isGrave == this.isGrave && modelNPC != null)
        {
            modelNPC.SetActive(true);
            return;
        }

        modelNPC.OrNone()?.Destroy();
        this.isGrave = isGrave;
        modelNPC = Make(type, isGrave, Object);
        if (modelNPC != null) curentTypeCharacter = type;
        else Log.Detail($"tried to instantate model {type}. but it does not exist");
    }

    public static SceneObject? Make(TypeCharacter type, bool isGrave, SceneObject parent)
    {
        string key = Folder + type + (isGrave ? Grave : "");
        return Catalogue.Has(key) ? Catalogue.Make(key, parent) : null;
    }

    /// <summary>The model that is shown mumbles a sentence.</summary>
    public void Speak() => AudioSettings.Instance?.SetMixerSound(modelNPC.OrNone()?.Get<SoundSource>())?.Play();

    protected override void Created()
    {
        if (!only.Claim(this)) Log.Error("DialogueModelsNPC must be singletion!");
    }

    protected override void SwitchedOff() => modelNPC.OrNone()?.Destroy();
}
