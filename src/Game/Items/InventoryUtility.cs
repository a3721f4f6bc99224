namespace Kestrin.Holdfast;

public static class InventoryUtility
{
    /// <summary>Puts an object that has got a new parent right onto that parent.</summary>
    public static void ResetTransform(SceneObject child)
    {
        child.LocalPosition = default;
        child.LocalRotation = Quaternion.Identity;
        child.LocalScale = Vector3.One;
    }
}
