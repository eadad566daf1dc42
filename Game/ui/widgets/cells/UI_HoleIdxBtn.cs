namespace Plumefrolic;

/// <summary>A hole in a row of holes, with its number and par. The toggle on the same object selects it.</summary>
public sealed class UI_HoleIdxBtn : Component
{
    public Q4Text m_HoleNumber;
    public Q4Text m_ParNumber;

    Q4Toggle Toggle => field ??= Object.Get<Q4Toggle>()!;

    /// <param name="holeNumber">The hole's number on its course, as in the text next to the row.</param>
    public void SetUI(int holeNumber, int par)
    {
        m_HoleNumber.text = $"{holeNumber}";
        m_ParNumber.text = CTextData.GetTextFormat("HOLE_PAR", par);
    }

    /// <summary>Marks the hole without raising an event.</summary>
    public void SetOn(bool isOn) => Toggle.SetQuietly(isOn);

    /// <summary>Selects the hole, as a touch does.</summary>
    public void Select() => Toggle.IsOn = true;

    /// <summary>Fills a row with the holes of a stage, by copying its first entry.</summary>
    /// <param name="onSelected">Called with the index of the selected hole in the stage, from 1.</param>
    public static void ShowAll(Transform row, CStage stage, Action<int> onSelected)
    {
        List<UI_HoleIdxBtn> holes = UIUtil.ResizeChildren<UI_HoleIdxBtn>(row, (int)stage.HoleCount);
        for (int i = 0; i < stage.HoleCount; i++)
        {
            int number = i + 1;
            Hole? hole = stage.GetHoleByIndex(number);
            holes[i].SetUI(hole?.mHoleNumber ?? number, hole?.mPar ?? 0);
            holes[i].SetOn(i == 0);
            holes[i].Toggle.Changed.Clear();
            holes[i].Toggle.Changed.Add(isOn =>
            {
                if (isOn) onSelected(number);
            });
        }
    }
}
