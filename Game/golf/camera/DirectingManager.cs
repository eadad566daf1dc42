namespace Plumefrolic;

/// <summary>Lets data files show an effect on the golfer or the ball through events.</summary>
public sealed class DirectingManager : Singleton<DirectingManager>
{
    /// <summary>"FireEffect" with the effect's path, its parent ("MyPlayer" or "Ball") and an animation trigger.</summary>
    public bool OnEvent(string strID, MessageParam[] param)
    {
        if (strID != "FireEffect" || param is not [{ m_ParamText: { } path }, ..]) return false;
        CPlayer? golfer = CPlayerManager.CurPlayerInstance();
        Transform? parent = param.Length < 2 ? null : param[1].m_ParamText switch
        {
            "MyPlayer" => golfer?.Transform,
            "Ball" => golfer?.m_CBall?.Transform,
            _ => null,
        };
        SceneObject? effect = CUtil.Instanciate(parent, path);
        if (param.Length > 2 && param[2].m_ParamText is { } trigger) effect?.Get<Animator>()?.Parameters.Fire(trigger);
        return true;
    }
}
