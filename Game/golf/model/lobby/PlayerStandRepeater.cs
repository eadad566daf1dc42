namespace Plumefrolic;

/// <summary>Makes a golfer in the lobby repeat the standing animation a few times before it does something else.</summary>
public class PlayerStandRepeater : StateBehaviour
{
    const string Count = "STAND_LOOP_COUNT";
    const string Again = "PLAY_STAND01_LOOP";

    /// <summary>The number of repetitions.</summary>
    public int Rounds = 2;

    /// <summary>The trigger of the animation that follows.</summary>
    public string Idle = "PLAY_IDLE02";

    public override void OnEntered(Animator animator)
    {
        int rounds = animator.Parameters[Count] + 1;
        animator.Parameters[Count] = rounds < Rounds ? rounds : 0;
        animator.Parameters.Fire(rounds < Rounds ? Again : Idle);
    }

    public override void OnExited(Animator animator)
    {
        animator.Parameters.Forget(Again);
        animator.Parameters.Forget(Idle);
    }
}
