namespace Tavrel.Engine.Objects;

/// <summary>Copies of an object with all below it.</summary>
public sealed partial class SceneObject
{
    /// <summary>How a template of the catalogue is built; each copy is built anew, with its own listeners.</summary>
    internal Func<SceneObject>? Maker { get; set; }

    /// <summary>A copy named "...(Clone)". It is created inside this call and starts before its next frame.</summary>
    /// <param name="parent">The copy keeps its place relative to this.</param>
    /// <param name="setup">Runs before anything in the copy is created.</param>
    public SceneObject Copy(SceneObject? parent = null, Action<SceneObject>? setup = null)
    {
        var copy = Scenes.BuildIn(Scenes.Workshop, Maker ?? (() => ObjectCloner.Of(this)));
        copy.Name = Name + "(Clone)";
        setup?.Invoke(copy);
        if (parent != null) copy.SetParent(parent, keepPlace: false);
        else copy.MoveTo(Scenes.Home);
        return copy;
    }

    /// <summary>A copy at a place in the world.</summary>
    public SceneObject Copy(Vector3 position, Quaternion? rotation = null, SceneObject? parent = null, Action<SceneObject>? setup = null)
    {
        return Copy(parent, copy =>
        {
            if (parent == null)
            {
                copy.LocalPosition = position;
                copy.LocalRotation = rotation ?? copy.LocalRotation;
            }
            else
            {
                var turn = Quaternion.Conjugate(parent.Rotation);
                copy.LocalPosition = parent.ToLocal(position);
                if (rotation is { } given) copy.LocalRotation = turn * given;
            }
            setup?.Invoke(copy);
        });
    }
}
