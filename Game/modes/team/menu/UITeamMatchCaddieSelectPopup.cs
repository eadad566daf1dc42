namespace Plumefrolic;

/// <summary>The choice of a caddie that helps the whole team. One of them has a bonus each season.</summary>
public sealed class UITeamMatchCaddieSelectPopup : UIPopupBase
{
    public UIRect m_contentRoot;

    List<UITeamMatchCaddieSelectIcon> icons = [];
    Action<eCADDIE_TYPE>? chosenCallback;

    /// <summary>NONE if no caddie is chosen.</summary>
    public eCADDIE_TYPE CaddieSelected { get; private set; } = eCADDIE_TYPE.NONE;

    /// <param name="metadata">"caddie" is the current caddie, and "chosen" the callback for the new one.</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        chosenCallback = metadata?.Get<Action<eCADDIE_TYPE>>("chosen");
        TeamMatchBuffCaddie[] caddies = [.. TeamMatches.TeamMatchBuffCaddieDic.Values];
        icons = UIUtil.ResizeChildren<UITeamMatchCaddieSelectIcon>(m_contentRoot, caddies.Length)[..caddies.Length];
        for (int i = 0; i < caddies.Length; i++) icons[i].Init(caddies[i], Select);
        Select(metadata.Get("caddie", eCADDIE_TYPE.NONE));
    }

    /// <summary>Selects a caddie. A second touch deselects it.</summary>
    void Select(eCADDIE_TYPE caddie)
    {
        CaddieSelected = caddie == CaddieSelected ? eCADDIE_TYPE.NONE : caddie;
        foreach (UITeamMatchCaddieSelectIcon icon in icons) icon.SetChosen(icon.m_caddieType == CaddieSelected);
    }

    public void OnClickConfirm()
    {
        OnClose();
        chosenCallback?.Invoke(CaddieSelected);
        chosenCallback = null;
    }
}
