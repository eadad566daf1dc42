namespace Plumefrolic;

/// <content>The ball's model: golfers bring their own.</content>
public sealed partial class CBall
{
    SceneObject? m_BallObject;
    MeshRenderer? ballRenderer;
    int m_nBallMeshNumber = -1;
    int m_nBallTextureNumber = -1;

    /// <summary>Uses the ball in the golfer's bag, or the one lent by the league.</summary>
    public void SetBallAsInitHole(NetPlayer player)
    {
        SetShadowOption();
        if (player.GetDeckInfo(player.CharType, player.IsFriendChar()) is not { } deck) return;
        SingleLeagueGearTable? leagueBall = player is NetPlayerMy && !player.IsFriendChar()
            ? LeagueGear.FindLookInPlay(deck.charType, ITEM_TYPE.GOLF_BALL) : null;
        if (LoadMesh(leagueBall is not null ? leagueBall.fashion_id : deck.GetEquipResourceID()[ITEM_TYPE.GOLF_BALL]))
            LoadTexture(leagueBall is not null ? leagueBall.color_id : deck.GetEquipTextureID()[ITEM_TYPE.GOLF_BALL]);
    }

    /// <returns>False if there is no such model; the ball keeps the one it has.</returns>
    public bool LoadMesh(int meshNumber)
    {
        meshNumber = Math.Max(meshNumber, 1);
        if (meshNumber == m_nBallMeshNumber) return true;
        if (CUtil.Instanciate(Transform, $"{PathData.BALL_PATH}BALL_M{meshNumber:00}") is not { } newObject) return false;
        m_BallObject?.Destroy();
        m_BallObject = newObject;
        ballRenderer = newObject.GetInChildren<MeshRenderer>();
        (m_nBallMeshNumber, m_nBallTextureNumber) = (meshNumber, -1);
        EnableRender(m_bActive);
        return true;
    }

    /// <returns>False if the model has no such skin; the ball keeps the one it has.</returns>
    public bool LoadTexture(int textureNumber)
    {
        if (textureNumber == m_nBallTextureNumber) return true;
        string path = $"{PathData.BALL_PATH}Texture/ball_M{m_nBallMeshNumber:00}T{textureNumber:00}";
        if (ballRenderer is null || ResourceLoader.Load<Texture>(path) is not { } skin) return false;
        foreach (Material material in ballRenderer.GetOwnMaterials()) material.Texture = skin;
        m_nBallTextureNumber = textureNumber;
        return true;
    }
}
