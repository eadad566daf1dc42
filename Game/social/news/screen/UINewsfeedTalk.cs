using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A conversation about a piece of news, typed letter by letter. Those who aren't speaking are darker. It closes after the last line.
/// </summary>
public abstract class UINewsfeedTalk : UITakingPopupBase
{
    static readonly Color BLIND_COLOR = Color.Parse("#686F76");

    /// <summary>Seconds for each letter.</summary>
    public float m_speed = 0.02f;

    public Image m_charImageLeft;
    public Image m_charImageRight;
    public Q4Text m_charNameText;

    /// <summary>
    /// The speaker's name plate, at the speaker's side and in the golfer's colour. For reporters, it keeps its original place and colour.
    /// </summary>
    public Leaf m_NamePlate;

    /// <summary>The position of the plate for a speaker on the right.</summary>
    public UIRect m_RightPlate;

    public Q4Text m_descText;
    public SceneObject m_nextTextButton;

    IReadOnlyList<NewsLine> lines = [];
    int textCounter;
    (Vector2 Position, Color Face) reporterPlate;

    public eNEWS_CATEGORY Feed { get; private set; }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Feed = metadata.Get("feedIndex", eNEWS_CATEGORY.SEASON_OPEN);
        lines = GetLines(Feed);
        reporterPlate = (m_NamePlate.Rect.AnchoredPosition, m_NamePlate.Face);
        Prepare();
        PlayNext();
    }

    protected abstract IReadOnlyList<NewsLine> GetLines(eNEWS_CATEGORY feed);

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
        ShowNamePlate(line);
        m_descText.text = CTextData.GetTextFormat(line.Text.desc, News.GetNameInReport(Feed));
        StopAllRoutines();
        StartRoutine(PlayText(m_descText.text.Length));
    }

    static void Show(string picture, eNEWS_CHAR_STATE state, Image image)
    {
        image.Object.Active = picture != "" && state != eNEWS_CHAR_STATE.NULL;
        if (picture != "") NewsfeedPictures.ShowSpeaker(picture, image);
        image.Color = state == eNEWS_CHAR_STATE.BLIND ? BLIND_COLOR : Color.White;
    }

    void ShowNamePlate(NewsLine line)
    {
        bool isRight = line.Text.rightCharState == eNEWS_CHAR_STATE.COLOR;
        m_NamePlate.Rect.AnchoredPosition = isRight ? m_RightPlate.AnchoredPosition : reporterPlate.Position;
        m_NamePlate.Face = line.IsReport ? reporterPlate.Face
            : StoryCast.GetPlateColor(isRight ? line.Text.rightCharPath : line.Text.leftCharPath);
    }

    IEnumerator PlayText(int letters)
    {
        m_nextTextButton.Active = false;
        for (float visibleLetters = 0f; visibleLetters < letters; visibleLetters += Clock.RealDelta / m_speed)
        {
            m_descText.VisibleLetters = (int)visibleLetters;
            yield return null;
        }
        ShowWholeLine();
    }

    void ShowWholeLine()
    {
        StopAllRoutines();
        m_descText.VisibleLetters = -1;
        m_nextTextButton.Active = true;
    }

    /// <summary>The first click shows the rest of the line, and the next one the following line.</summary>
    public void OnClickNextText()
    {
        if (m_nextTextButton.Active) PlayNext();
        else ShowWholeLine();
    }
}
