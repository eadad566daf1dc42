using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows a golfer in a window, with a separate camera that sees nothing else.</summary>
public sealed class UI_CharacterRenderTexture : Component
{
    const int PixelsPerUnit = 2;

    // Fits the tallest golfer with a hat, even during most jumps.
    const float CameraDistance = 6f, VisibleHeight = 2.1f, MiddleHeight = 0.955f;

    public TextureImage m_Picture;

    /// <summary>Drawn on the picture's ground below the golfer.</summary>
    public SceneObject m_Shadow;

    /// <summary>Golfers who are visible at the same time need different layers.</summary>
    public string m_Layer = "Player";

    /// <summary>The height at which the golfer stands, far below the world.</summary>
    public float m_Depth = -200f;

    CPlayerOutGame? golfer;
    Camera? camera;

    public CPlayerOutGame? Golfer => golfer;

    public void Show(PLAY_DECK_INFO deck, eAnimatorType animatorType = eAnimatorType.OUT_GAME)
    {
        var point = new Vector3(0f, m_Depth, 0f);
        (int[] clothes, int[] colors, int hair) = Inventory.GetCharacterCostumeID(deck.charType, deck.costume);
        if (golfer == null)
            golfer =
                CPlayerManager.GenerateDummyPlayer(null, deck.charType, clothes, point, new Vector3(0f, 180f, 0f), colors, hair,
                    animatorType);
        else golfer.LoadPlayer(animatorType, deck.charType, clothes, colors, hair, point, new Vector3(0f, 180f, 0f));
        golfer.SetCostumeAniSet(Costumes.GetCostumeThemeAniSetIdx(deck));
        CPlayerManager.SetLayerRecursively(golfer.Transform, Layers.Number(m_Layer));
        golfer.HideAllClubs();
        golfer.PlayAnimation(PLAYERANIMATION.PA_LOBBY_CHARACTER_APPEAR, crossfade: false, replay: true);
        if (camera == null) camera = CreateCamera();
        camera.Object.Active = m_Picture.Object.Active = m_Shadow.Active = true;
    }

    /// <summary>Puts a driver into the golfer's hand.</summary>
    public void ShowDriver(PLAY_DECK_INFO deck)
    {
        LobbyStage.GiveDriver(golfer!, deck);
        CPlayerManager.SetLayerRecursively(golfer!.Transform, Layers.Number(m_Layer));
    }

    public void Hide()
    {
        if (golfer != null) golfer.Object.Destroy();
        if (camera != null) camera.Object.Destroy();
        (golfer, camera) = (null, null);
        m_Picture.Object.Active = m_Shadow.Active = false;
    }

    Camera CreateCamera()
    {
        Camera newCamera = new SceneObject("GolferCamera").Add<Camera>();
        (newCamera.Orthographic, newCamera.OrthographicSize, newCamera.Shadows) = (true, VisibleHeight / 2f, false);
        (newCamera.Clear, newCamera.Background, newCamera.CullingMask) = (CameraClear.Color, Color.Clear, Layers.Mask(m_Layer));
        newCamera.Transform.Position = new Vector3(0f, m_Depth + MiddleHeight, -CameraDistance);
        newCamera.Transform.LookAt(new Vector3(0f, m_Depth + MiddleHeight, 0f));
        ObjectPreview.Show(newCamera, m_Picture, $"Golfer{m_Layer}{m_Depth}", PixelsPerUnit);
        return newCamera;
    }

    protected override void OnDestroyed() => Hide();
}
