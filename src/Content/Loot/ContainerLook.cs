namespace Tavrel.Content.Loot;

/// <summary>
/// Tells from afar how it is with a container: shut until it is searched, its lid rattling meanwhile; then open, with its goods in sight;
/// and bare and dull once it is empty.
/// </summary>
internal sealed class ContainerLook : Component
{
    private const float SecondsToOpen = 0.3f, Dull = 0.72f, RattleEvery = 0.6f;

    private ContainerObject container = null!;
    private BoxTrigger box = null!;
    private float openness, nextRattle;
    private bool wasOpen, isSettled;

    public ContainerShape Shape = null!;
    public Prop Body = null!, Lid = null!, Goods = null!;

    /// <summary>Its contents stay, and it looks like another thing.</summary>
    public void Become(ContainerShape shape)
    {
        if (Shape == shape) return;
        Shape = shape;
        (Body.Model, Lid.Model, Goods.Model) = (shape.Body, shape.Lid, shape.Goods);
        isSettled = false;
    }

    protected override void Started()
    {
        container = Object.Need<ContainerObject>();
        box = Object.Need<BoxTrigger>();
    }

    protected override void Frame()
    {
        bool isOpen = box.needSaveOnClose, staysOpen = box.isLoot && container.IsCheked || container.IsSpent;
        if (isOpen != wasOpen && (isOpen || !staysOpen)) Sound(isOpen ? Shape.OpenSound : Shape.CloseSound);
        wasOpen = isOpen;

        float wanted;
        if (isOpen || staysOpen) wanted = 1;
        else if (container.isInteracting) wanted = Rattle();
        else wanted = 0;
        if (wanted != openness || !isSettled) Swing(isSettled ? wanted : openness = wanted);
        bool isBare = box.IsEmpty;
        Goods.Object.SetActive(openness > 0 && !isBare);
        Body.Paint = Lid.Paint = new(isBare && staysOpen ? Dull : 1);
        isSettled = true;
    }

    private void Swing(float wanted)
    {
        float step = GameTime.Delta / SecondsToOpen;
        openness += Math.Clamp(wanted - openness, -step, step);
        float part = openness * (2 - openness);
        var turn = Shape.OpenTurn * (part * MathF.PI / 180);
        Lid.Object.LocalRotation = Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);

        // A loose lid is lifted over the rim on its way.
        float lift = Shape.OpenShift.Length() * MathF.Sin(part * MathF.PI) * 0.45f;
        Lid.Object.LocalPosition = Shape.Hinge + Shape.OpenShift * part + new Vector3(0, lift, 0);
    }

    private float Rattle()
    {
        if (GameTime.InScene >= nextRattle)
        {
            nextRattle = GameTime.InScene + RattleEvery;
            Sound(Shape.SearchSound);
        }
        return 0.025f + 0.02f * MathF.Sin(GameTime.InScene * 22);
    }

    private void Sound(string name) => SoundSource.PlayAt(Audio.Clip(name), Position);
}
