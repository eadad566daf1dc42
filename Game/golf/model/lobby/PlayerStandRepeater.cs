namespace Plumefrolic;

/// <summary>Makes a golfer in the lobby repeat the standing animation a few times before it does something else.</summary>
public class PlayerStandRepeater : StateBehaviour
{
    const string Count = "STAND_LOOP_COUNT";
    const string RepeatTrigger = "PLAY_STAND01_LOOP";

    /// <summary>The number of repetitions.</summary>
    public int Rounds = 2;

    /// <summary>The trigger of the animation that follows.</summary>
    public string Idle = "PLAY_IDLE02";

    public override void OnEntered(Animator animator)
    {
        int count = animator.Parameters[Count] + 1;
        animator.Parameters[Count] = count < Rounds ? count : 0;
        animator.Parameters.Fire(count < Rounds ? RepeatTrigger : Idle);
    }

    public override void OnExited(Animator animator)
    {
        animator.Parameters.ResetTrigger(RepeatTrigger);
        animator.Parameters.ResetTrigger(Idle);
    }
}
