/*
 * Gives camera code its fixed numbers. They are compile-time constants, copied into the code that
 * uses them, so a changed value takes effect only where that code is compiled again.
 */
namespace pv;

/// <summary>Constants for the movement of cameras.</summary>
public static partial class CConst
{
    public const float CAMERA_FOV_DISTRATIO = 1.46457f;
    public const float CAMERA_SHOTEND_TIME = 3f;
    public const float CAMERA_CEREMONY_TIME = 4.8f;
    public const float CAMERA_FADE_TIME = 0.3f;
    public const float NEWCAMERA_DRAG_SPRINGCONST = 0.5f;
    public const float NEWCAMERA_DEFAULTVIEW_ROTATE_SPEED = 1f;
    public const float NEWCAMERA_DEFAULTVIEW_PUTTROTATE_SPEED = 0.5f;
    public const float NEWCAMERA_DEFAULTVIEW_BOOM_SPEED = 0.8f;
    public const float NEWCAMERA_QUARTERVIEW_DOLLY_SPEED = 2f;
    public const float NEWCAMERA_QUARTERVIEW_BOOM_SPEED = 3f;
    /// <summary>
    /// Forms a range with the maximum below, and must stay under it: Math.Clamp, for one, throws if
    /// the minimum is larger.
    /// </summary>
    public const float NEWCAMERA_QUARTERVIEW_MINTARGETDIST = 10f;
    public const float NEWCAMERA_QUARTERVIEW_MAXTARGETDIST = 300f;
    public const float NEWCAMERA_TOPVIEW_MINTARGETDIST = 10f;
    /// <summary>
    /// Half of the ordinary minimum of 10.
    /// </summary>
    public const float NEWCAMERA_TOPVIEW_PUTTMINTARGETDIST = 5f;
    public const float NEWCAMERA_TOPVIEW_MAXTARGETDIST = 800f;
    public const float NEWCAMERA_FIRSTVIEW_PUTTSLERP_SPEED = 0.02f;
}
