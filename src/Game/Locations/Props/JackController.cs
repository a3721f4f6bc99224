namespace Tavrel.Game.Locations;

/// <summary>Lets a figure walk and stand in turns of two seconds.</summary>
public sealed class JackController : Component
{
    public Animator animator = null!;

    protected override void Started() => StartRoutine(Alternate());

    private IEnumerator<Wait> Alternate()
    {
        for (bool moves = true;; moves = !moves)
        {
            yield return Wait.Seconds(2);
            animator.SetBool("explosion", false);
            animator.SetBool("move", moves);
        }
    }
}
