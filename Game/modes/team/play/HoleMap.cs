using System.Numerics;

namespace Plumefrolic;

/// <summary>A hole from above, lying on its side with the tee at the left, and markers for what is where on it.</summary>
public sealed class HoleMap : Component
{
    public Image m_Picture;
    public UIRect m_HoleFlag;

    /// <summary>Tells which hole it is, in the upper left corner.</summary>
    public UIRect m_Card;

    /// <summary>A tee above this share of the map would lie under the card, which stands lower then.</summary>
    const float HighestTee = 0.68f, LowerCard = 0.34f;

    CameraData view = new();

    public void Show(Hole hole, Vector3 tee, Vector3 cup)
    {
        UIUtil.ChangeSprite(PathData.IMAGE_MINIMAP_PATH, hole.mMiniMapImg, m_Picture);
        view = CourseCollisionDataManager.Instance.LoadCameraData(hole.mSceneName) ?? new CameraData();
        Put(m_HoleFlag, ShareOf(cup));
        Put(m_Card, new Vector2(0f, ShareOf(tee).Y > HighestTee ? LowerCard : 1f));
    }

    /// <summary>Where a place of the course lies on the map, as shares from its lower left corner.</summary>
    public Vector2 ShareOf(Vector3 place)
    {
        Vector3 seen = Vector3.Transform(place - view.m_CameraMatrix.GetPosition(), Quaternion.Inverse(view.m_CameraMatrix.GetRotation()));
        return new Vector2(0.5f + seen.Y / view.SnapShotCameraRect.Y, 0.5f - seen.X / view.SnapShotCameraRect.X);
    }

    public static void Put(UIRect marker, Vector2 share) => marker.AnchorMin = marker.AnchorMax = share;
}
