using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Blurs the course behind a golfer in close-up, if the player's options allow it. While the player aims or follows a ball, the whole
/// course is sharp. Effects that were switched off during a pause return after the round.
/// </summary>
public sealed class PostProcessingController : Component
{
    Camera _camera;

    static bool EnableDepthOfField => RoundCamera.IsShowingGolfer || CameraDirection.Instance is { IsLookingAtGolfer: true };

    protected override void OnCreated() => _camera = Object.Get<Camera>()!;

    protected override void OnDestroyed() => PictureEffects.Enabled = true;

    protected override void OnLateFrame() =>
        _camera.FocusDistance = EnableDepthOfField && CPlayerManager.CurPlayerInstance()?.GetPlayerGlassTransform() is { } head
            ? Vector3.Distance(_camera.Transform.Position, head.Position) : 0f;
}
