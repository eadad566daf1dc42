using System.Globalization;

namespace Plumefrolic;

/// <summary>A number made of pictures, one for each digit, written from the right.</summary>
public sealed class UIImageNumber : Component
{
    public Image[] m_Images;

    /// <summary>The pictures, with {0} in place of the digit.</summary>
    public string m_tPathFormat = "";

    /// <summary>Empty for numbers that go without.</summary>
    public string m_tMinusPath = "";
    public string m_tPlusPath = "";

    /// <summary>Of a number that is too long the last digits are seen.</summary>
    public void SetNumber(int number)
    {
        int place = m_Images.Length - 1;
        for (long left = Math.Abs((long)number); place >= 0 && (left > 0 || place == m_Images.Length - 1); left /= 10)
            Show(place--, string.Format(CultureInfo.InvariantCulture, m_tPathFormat, left % 10));
        string sign = number < 0 ? m_tMinusPath : number > 0 ? m_tPlusPath : "";
        if (place >= 0 && sign != "") Show(place--, sign);
        while (place >= 0) m_Images[place--].Object.Active = false;
    }

    void Show(int place, string picture)
    {
        m_Images[place].Object.Active = true;
        UIUtil.ChangeSprite(picture, m_Images[place]);
    }
}
