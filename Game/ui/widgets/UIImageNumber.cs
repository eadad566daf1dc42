using System.Globalization;

namespace Plumefrolic;

/// <summary>A number made of one picture per digit, aligned to the right.</summary>
public sealed class UIImageNumber : Component
{
    public Image[] m_Images;

    /// <summary>The path of the pictures, with {0} for the digit.</summary>
    public string m_tPathFormat = "";

    /// <summary>Empty for numbers without a minus sign.</summary>
    public string m_tMinusPath = "";
    public string m_tPlusPath = "";

    /// <summary>Cached, because counting numbers change in every frame.</summary>
    readonly Sprite?[] digits = new Sprite?[10];

    /// <summary>If the number is too long, only its last digits are visible.</summary>
    public void SetNumber(int number)
    {
        int place = m_Images.Length - 1;
        for (long left = Math.Abs((long)number); place >= 0 && (left > 0 || place == m_Images.Length - 1); left /= 10)
            Show(place--, DigitOf((int)(left % 10)));
        string sign = number < 0 ? m_tMinusPath : number > 0 ? m_tPlusPath : "";
        if (place >= 0 && sign != "") Show(place--, ResourceLoader.Load<Sprite>(sign));
        while (place >= 0) m_Images[place--].Object.Active = false;
    }

    Sprite? DigitOf(int value) =>
        digits[value] ??= ResourceLoader.Load<Sprite>(string.Format(CultureInfo.InvariantCulture, m_tPathFormat, value));

    void Show(int place, Sprite? picture)
    {
        m_Images[place].Object.Active = true;
        m_Images[place].Sprite = picture;
    }
}
