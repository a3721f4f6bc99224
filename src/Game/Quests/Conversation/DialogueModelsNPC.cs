using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>Shows whoever speaks. A model is a template with his portrait and, as its sound, his voice.</summary>
public sealed class DialogueModelsNPC : Component
{
    public const string Folder = "DialogueModels/";

    private static readonly InstanceHolder<DialogueModelsNPC> only = new();

    public TypeCharacter curentTypeCharacter;
    public SceneObject? modelNPC;

    public static DialogueModelsNPC? Instance => only.Value;

    public void ShowModelNPC(TypeCharacter type)
    {
        if (type == curentTypeCharacter && modelNPC != null)
        {
            modelNPC.SetActive(true);
            return;
        }

        modelNPC.OrNone()?.Destroy();
        modelNPC = Catalogue.Has(Folder + type) ? Catalogue.Make(Folder + type, Object) : null;
        if (modelNPC != null) curentTypeCharacter = type;
        else Log.Detail($"tried to instantate model {type}. but it does not exist");
    }

    /// <summary>The model that is shown mumbles a sentence.</summary>
    public void Speak() => AudioSettings.Instance?.SetMixerSound(modelNPC.OrNone()?.Get<SoundSource>())?.Play();

    protected override void Created()
    {
        if (!only.Claim(this)) Log.Error("DialogueModelsNPC must be singletion!");
    }

    protected override void SwitchedOff() => modelNPC.OrNone()?.Destroy();
}
