namespace UI;

/// <summary>A part of the game's display that is drawn from one kind of data.</summary>
public abstract class UIHUD<TType> : Component
{
    public abstract void Initialize();
    public abstract void UpdateVisuals(TType data);
}

/// <summary>A window that is filled with one kind of data.</summary>
public abstract class UIWindow<TType> : Component
{
    public abstract void Initialize();
    public abstract void ShowWindow(TType data);

    public void ShowWindow() => Object.SetActive(true);
    public void CloseWindow() => Object.SetActive(false);
}
