using System.Collections;

namespace Plumefrolic;

/// <summary>People talk about a piece of news, letter by letter. Whoever isn't speaking is darker. After the last line it closes.</summary>
public abstract class UINewsfeedTalk : UITakingPopupBase
{
    static readonly Color BLIND_COLOR = Color.Parse("#686F76");

    /// <summary>Seconds for each letter.</summary>
    public float m_speed = 0.02f;

    public Image m_charImageLeft;
    public Image m_charImageRight;
    public Q4Text m_charNameText;
    public Q4Text m_descText;
    public SceneObject m_nextTextButton;

    IReadOnlyList<NewsLine> lines = [];
    int textCounter;

    protected eNEWS_CATEGORY Feed { get; private set; }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Feed = metadata.Get("feedIndex", eNEWS_CATEGORY.SEASON_OPEN);
        lines = LinesOf(Feed);
        Prepare();
        PlayNext();
    }

    protected abstract IReadOnlyList<NewsLine> LinesOf(eNEWS_CATEGORY feed);

    protected virtual void Prepare()
    {
    }

    protected virtual void OnLine(NewsLine line)
    {
    }

    void PlayNext()
    {
        if (textCounter >= lines.Count)
        {
            OnClose();
            return;
        }
        NewsLine line = lines[textCounter++];
        OnLine(line);
        m_charNameText.TextKey = line.Text.charName;
        Show(line.Text.leftCharPath, line.Text.leftCharState, m_charImageLeft);
        Show(line.Text.rightCharPath, line.Text.rightCharState, m_charImageRight);
        m_descText.text = CTextData.GetTextFormat(line.Text.desc, News.NameIn(Feed));
        StopAllRoutines();
        StartRoutine(PlayText(m_descText.text.Length));
    }

    static void Show(string look, eNEWS_CHAR_STATE state, Image image)
    {
        image.Object.Active = look != "" && state != eNEWS_CHAR_STATE.NULL;
        if (look != "") NewsfeedPictures.ShowSpeaker(look, image);
        image.Color = state == eNEWS_CHAR_STATE.BLIND ? BLIND_COLOR : Color.White;
    }

    IEnumerator PlayText(int letters)
    {
        m_nextTextButton.Active = false;
        for (float shown = 0f; shown < letters; shown += Clock.RealDelta / m_speed)
        {
            m_descText.VisibleLetters = (int)shown;
            yield return null;
        }
        ShowWhole();
    }

    void ShowWhole()
    {
        StopAllRoutines();
        m_descText.VisibleLetters = -1;
        m_nextTextButton.Active = true;
    }

    /// <summary>The first touch shows the rest of the line, the next one leads on.</summary>
    public void OnClickNextText()
    {
        if (m_nextTextButton.Active) PlayNext();
        else ShowWhole();
    }
}
