using System.Numerics;

namespace Plumefrolic;

/// <summary>High behind the golfer, until the hole begins.</summary>
sealed class InitCamera : CameraBaseState
{
    const float ExtraHeight = 4f;

    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        RoundCamera.MovePos(CameraManager.GetStartPosition() + Vector3.UnitY * ExtraHeight);
        RoundCamera.LookAtTowardTarget();
    }
}
