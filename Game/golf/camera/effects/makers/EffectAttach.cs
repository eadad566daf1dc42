using System.Numerics;

namespace Q4.effect;

/// <summary>Finds the objects that effects can be attached to: the current golfer, its ball, its caddie, or the cup.</summary>
static class EffectAttach
{
    /// <summary>Null if there is no such object at the moment.</summary>
    public static Transform? Find(string name)
    {
        if (name.Length == 0) return null;
        int slash = name.IndexOf('/');
        TYPE_ROOT_ATTACH type = XMLUtil.StringToEnum(slash < 0 ? name : name[..slash], TYPE_ROOT_ATTACH.MAX);
        Transform? found = Find(type);
        return slash < 0 ? found : found?.FindDescendant(name[(slash + 1)..]) ?? found;
    }

    static Transform? Find(TYPE_ROOT_ATTACH type)
    {
        CPlayer? golfer = CPlayerManager.CurPlayerInstance();
        return type switch
        {
            TYPE_ROOT_ATTACH.BALL or TYPE_ROOT_ATTACH.BALL_TRAIL or TYPE_ROOT_ATTACH.BALL_SHADOW => golfer?.m_CBall?.Transform,
            TYPE_ROOT_ATTACH.BALL_SOURCE or TYPE_ROOT_ATTACH.TEE when golfer is not null =>
                EffectDirector.Instance?.PlaceMarker("BALL_SOURCE", golfer.m_sBallSourcePosition,
                    Turn.Look(ShotCamera.GetAimDirection(golfer))),
            TYPE_ROOT_ATTACH.HOLE when golfer is not null =>
                EffectDirector.Instance?.PlaceMarker("HOLE", Terrain.GetHolePos(golfer.GetBallPos()), Quaternion.Identity),
            TYPE_ROOT_ATTACH.PLAYER_ROOT => golfer?.Transform ?? CPlayerManager.PlayerOutGameInstance()?.Transform,
            TYPE_ROOT_ATTACH.CADDIE_ROOT => golfer?.m_CPet?.Transform,
            _ => null,
        };
    }
}
