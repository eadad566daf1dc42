namespace Plumefrolic;

/// <summary>
/// Lets a golfer in the lobby stand for a few rounds before it does something else: each time the stand begins anew, this opens one of the
/// ways out of it.
/// </summary>
public class PlayerStandRepeater : StateBehaviour
{
    const string Count = "STAND_LOOP_COUNT";
    const string Again = "PLAY_STAND01_LOOP";

    /// <summary>How many rounds the golfer stands.</summary>
    public int Rounds = 2;

    /// <summary>The trigger of the way to take then.</summary>
    public string Idle = "PLAY_IDLE02";

    public override void OnEntered(Animator animator)
    {
        int rounds = animator.Values[Count] + 1;
        animator.Values[Count] = rounds < Rounds ? rounds : 0;
        animator.Values.Fire(rounds < Rounds ? Again : Idle);
    }

    public override void OnLeft(Animator animator)
    {
        animator.Values.Forget(Again);
        animator.Values.Forget(Idle);
    }
}
