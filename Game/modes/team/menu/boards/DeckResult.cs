namespace Plumefrolic;

/// <summary>A team in a finished match: the golfer and the result of each hole.</summary>
public sealed class DeckResult : Component
{
    public SceneObject myPlayerIcon;
    public Q4Text userName;
    public TeamClan m_clubName;
    public Q4Text LPText;
    public Lettering totalHoleResultText;
    public UIRect m_Holes;

    public void SetTeam(string name, int pointChange, bool isMine)
    {
        userName.text = name;
        LPText.text = TeamMatchRecordInfo.FormatChange(pointChange);
        myPlayerIcon.Active = isMine;
    }

    /// <param name="playedHoles">The number of holes until the match was decided.</param>
    public void SetHoles(IReadOnlyList<eCHAR_TYPE> deck, IReadOnlyList<eRESULT> results, int playedHoles)
    {
        List<UITeamMatchHoleResult> holes = UIUtil.ResizeChildren<UITeamMatchHoleResult>(m_Holes, deck.Count)[..deck.Count];
        for (int i = 0; i < holes.Count; i++) holes[i].Show(deck[i], i < playedHoles && i < results.Count ? results[i] : eRESULT.NOTPLAY);
        totalHoleResultText.Content = ResultUtility.GetScoreText(results, playedHoles);
    }
}
