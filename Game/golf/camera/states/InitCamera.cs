using System.Numerics;

namespace Plumefrolic;

/// <summary>High behind the golfer, until the hole begins.</summary>
sealed class InitCamera : CameraBaseState
{
    const float Above = 4f;

    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        Eye.MovePos(CameraManager.GetStartPosition() + Vector3.UnitY * Above);
        Eye.LookAtTowardTarget();
    }
}
