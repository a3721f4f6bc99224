using Tavrel.Game.Interaction;

namespace Tavrel.Game.Locations;

/// <summary>A wall with a car parked before it. When the hero comes close the car blows up, and the wall is a way from then on.</summary>
public sealed class ShortCut_TaunCity : HeroTrigger
{
    private const float Fuse = 0.5f;

    private ShortCutData? data;
    private Animator? animator;
    private NavGate? navMeshObstracle;
    private SoundSource? sound;
    private Routine? countdown;
    private bool isOpen;

    /// <summary>The short cut's place in the list of the scene's <see cref="ShortCutController_TaunCity"/>; -1 until it has one.</summary>
    public int ShortCutID = -1;

    /// <summary>True opens it at once and in silence. False is only noted.</summary>
    public bool IsOpen
    {
        get => isOpen;
        set
        {
            isOpen = value;
            if (value) OpenShortCut();
        }
    }

    public void ShortCutInit()
    {
        if (ShortCutController_TaunCity.Instance is null) World.FindObject("Shortcut")?.Get<ShortCutController_TaunCity>()?.UpdateInstance();
        data = ShortCutController_TaunCity.Instance?.GetShortCutData(ShortCutID);
        animator = data?.Wall?.Get<Animator>();
        navMeshObstracle = data?.Wall?.Get<NavGate>();
    }

    public void OpenShortCut()
    {
        data?.Unbrokencar.SetActive(false);
        data?.Brokencar.SetActive(true);
        animator?.SetTrigger("Wall");
        navMeshObstracle?.Enabled = false;
    }

    protected override void Created() => sound = Object.Get<SoundSource>();

    /// <summary>Finds the parts of the short cut, unless its record has done so already.</summary>
    protected override void Started()
    {
        if (ShortCutID != -1 && data is null) ShortCutInit();
    }

    protected override void HeroEntered()
    {
        if (!isOpen && countdown is null) countdown = StartRoutine(BlowUp());
    }

    private IEnumerator<Wait> BlowUp()
    {
        data?.DamageArea.SetActive(true);
        yield return Wait.Seconds(Fuse);
        sound?.Play();
        isOpen = true;
        OpenShortCut();
        Object.Get<SaverLoaderShortCut>()?.Changed();
        data?.ExplosiveParticle.SetActive(true);
        data?.DamageArea.SetActive(false);
        countdown = null;
    }
}

/// <summary>What one shortcut is made of.</summary>
public sealed record ShortCutData(SceneObject Unbrokencar, SceneObject Brokencar, SceneObject DamageArea, SceneObject ExplosiveParticle,
    SceneObject? Wall);
