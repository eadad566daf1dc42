using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Shows what the caddie says: in a speech bubble above it while its golfer aims, or next to its picture while the ball moves. The player
/// can also touch the caddie.
/// </summary>
public sealed class UIPetInfo : UIGameBase
{
    const float SHOW_TIME = 3.4f;
    const float FADE_OUT_TIME = 0.5f;
    const float HeightAboveHead = 40f;

    /// <summary>The distance between the length of a putt and the caddie's speech bubble.</summary>
    const float GapBesideLength = 8f;

    /// <summary>The radius around the centre of the caddie in which a touch counts, as a share of its height on the screen.</summary>
    const float TouchRadius = 0.7f;

    const float PictureWidth = 0.36f;
    const float PictureCenterAboveHead = 0.03f;
    const float PictureDistance = 2f;

    /// <summary>The direction of the picture's light: this far to the left, with 1 to the front and 1 upwards.</summary>
    const float LightToLeft = 0.6f;

    public UIGroup m_sCanvasGroup;
    public SceneObject m_sPopupArea;
    public Q4Text m_sPopupText;
    public UIRect m_sTalkArea;
    public SceneObject m_sTalkBalloon;

    /// <summary>The backgrounds of the text above the caddie and next to its picture.</summary>
    public Leaf[] m_sBalloons;

    public Q4Text m_sTalkText;

    static readonly Color JoyColor = Color.Parse("FFEFB5"), WorryColor = Color.Parse("DCE9F2");

    Camera? m_sPetCamera;
    CPet? speaker;
    Color defaultColor;
    float m_fRemainTime;

    /// <summary>Always active; only the speech bubbles appear and disappear.</summary>
    public override bool IsActive
    {
        get => true;
        set { }
    }

    public bool IsShowPopup() => m_sPopupArea.Active;

    public bool IsShowTalk() => m_sTalkArea.Object.Active;

    protected override void OnCreated()
    {
        defaultColor = m_sBalloons[0].Face;
        Hide();
    }

    /// <param name="popup">Whether to show the text next to a picture of the caddie, which may be out of view.</param>
    /// <param name="missiontalk">Whether the caddie tells its wish, which then flies to its card.</param>
    public void ShowTalk(bool popup, string textkey, bool missiontalk = false, PETBALLOON balloon = PETBALLOON.PLAIN)
    {
        foreach (Leaf leaf in m_sBalloons)
            leaf.Face = balloon switch { PETBALLOON.JOY => JoyColor, PETBALLOON.WORRY => WorryColor, _ => defaultColor };
        m_sPopupArea.Active = popup;
        m_sTalkArea.Object.Active = !popup;
        (popup ? m_sPopupText : m_sTalkText).TextKey = textkey;
        m_fRemainTime = SHOW_TIME + FADE_OUT_TIME;
        // The old image would be visible at first and may show another golfer's caddie, so the camera restarts.
        if (m_sPetCamera != null && speaker != Golfer?.m_CPet) m_sPetCamera.Object.Active = false;
        speaker = Golfer?.m_CPet;
        UpdatePosition();
        if (!missiontalk || Hud is not { UiCaddieMission: { } card } hud) return;
        SoundManager.Instance?.PlayGameSE("SE_Play_CaddieMission_01_02", 1f);
        Image face = card.m_FaceIconImage;
        hud.GetGameUI<UIFlight>()?.Carry(face.Sprite, m_sTalkArea, face.Rect, "SE_Play_CaddieMission_01", card.Open);
    }

    public void Hide()
    {
        m_fRemainTime = 0f;
        m_sPopupArea.Active = m_sTalkArea.Object.Active = false;
        if (m_sPetCamera != null) m_sPetCamera.Object.Active = false;
    }

    protected override void OnLateFrame()
    {
        if (m_fRemainTime <= 0f) return;
        m_fRemainTime -= Clock.Delta;
        m_sCanvasGroup.Alpha = Math.Clamp(m_fRemainTime / FADE_OUT_TIME, 0f, 1f);
        bool hasGolferChanged = Golfer?.m_CPet != speaker; // the view has changed to another golfer
        if (m_fRemainTime <= 0f || hasGolferChanged || IsShowTalk() && Golfer is not { IsAllowInput: true }) Hide();
        else UpdatePosition();
    }

    void UpdatePosition()
    {
        if (IsShowPopup()) RenderCaddie();
        if (!IsShowTalk() || Golfer?.m_CPet is not { } caddie) return;
        UIRect balloon = m_sBalloons[0].Rect;
        Area bubbleArea = balloon.Bounds with
        {
            X = balloon.Bounds.X + balloon.LocalPosition.X,
            Y = balloon.Bounds.Y + balloon.LocalPosition.Y
        };
        m_sTalkBalloon.Active = RoundCamera.IsFixedCam
            && WorldMarker.PlaceFreely(m_sTalkArea, caddie.Transform.Position + Vector3.UnitY * caddie.m_fPetHeadHeight,
                new Vector2(0f, HeightAboveHead));
        if (!m_sTalkBalloon.Active) return;
        AvoidPuttLength(bubbleArea);
        WorldMarker.KeepInside(m_sTalkArea, bubbleArea);
    }

    /// <summary>Moves the bubble away from the length of a putt, which is shown at the same height.</summary>
    /// <param name="bubbleArea">The area of the bubble, relative to its position.</param>
    void AvoidPuttLength(Area bubbleArea)
    {
        if (Golfer?.IsPutting() != true
            || Hud?.GetGameUI<UITargetMarker>() is not { IsActive: true, m_sTargetCursorTransform: var lengthMarker })
            return;
        Vector2 point = m_sTalkArea.AnchoredPosition;
        if (point.X < lengthMarker.AnchoredPosition.X) return; // a left-handed golfer's caddie stands on the other side
        float minX = lengthMarker.AnchoredPosition.X + lengthMarker.Size.X / 2f + GapBesideLength - bubbleArea.X;
        m_sTalkArea.AnchoredPosition = point with { X = Math.Max(point.X, minX) };
    }

    /// <summary>
    /// Films only the caddie, from the front and with its own light, so that the picture doesn't depend on its position or the sun.
    /// </summary>
    void RenderCaddie()
    {
        if (Golfer?.m_CPet is not { m_sPetObject: { } model } caddie) return;
        Camera camera = m_sPetCamera != null ? m_sPetCamera : m_sPetCamera = CreateCamera();
        camera.Object.Active = true;
        Vector3 center = caddie.Transform.Position + Vector3.UnitY * (caddie.m_fPetHeadHeight + PictureCenterAboveHead);
        camera.Transform.Position = center + model.Transform.Forward * PictureDistance;
        camera.Transform.LookAt(center);
        camera.LightDirection = Vector3.Normalize(Vector3.UnitY - camera.Transform.Forward - camera.Transform.Right * LightToLeft);
    }

    static Camera CreateCamera()
    {
        Camera camera = new SceneObject("PetCamera").Add<Camera>();
        (camera.Orthographic, camera.OrthographicSize, camera.Shadows) = (true, PictureWidth / 2f, false);
        (camera.Clear, camera.Background, camera.CullingMask) = (CameraClear.Color, Color.Clear, Layers.Mask("Pet"));
        camera.IsSmall = true;
        camera.Object.Add<AddRenderTexture>();
        return camera;
    }

    /// <summary>Handles a touch on the caddie.</summary>
    /// <param name="point">In pixels from the lower left corner.</param>
    /// <returns>False if the touch missed it.</returns>
    public bool TouchButtonAction(Vector2 point)
    {
        if (Golfer?.m_CPet is not { } caddie || caddie.IsDummy() || !caddie.IsActive() || RoundCamera.MainCamera is not { } camera)
            return false;
        Vector3 feet = camera.WorldToScreen(caddie.Transform.Position);
        Vector3 head = camera.WorldToScreen(caddie.Transform.Position + Vector3.UnitY * caddie.m_fPetHeadHeight);
        var center = new Vector2((feet.X + head.X) / 2f, Screen.Height - (feet.Y + head.Y) / 2f);
        if (feet.Z <= 0f || Vector2.Distance(center, point) >= MathF.Abs(feet.Y - head.Y) * TouchRadius) return false;
        caddie.SetAimSubState(AIMSUBSTATE.TOUCHSPIN);
        return true;
    }
}
