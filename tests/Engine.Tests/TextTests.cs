using Farshot.Engine.Assets;
using Farshot.Engine.Text;
using Xunit;

namespace Farshot.Engine.Tests;

public class TextTests
{
    private readonly Fonts fonts = new(AssetFolder.PathOf("fonts"));

    [Theory]
    [InlineData("plain", "plain", 1)]
    [InlineData("a<color=red>b</color>c", "abc", 3)]
    [InlineData("a<color=red>b", "ab", 2)] // never closed: lasts to the end
    [InlineData("1 < 2 <b>and</b> 3 > 2", "1 < 2 and 3 > 2", 3)]
    [InlineData("<unknown>stays</unknown>", "<unknown>stays</unknown>", 1)]
    [InlineData("<b>x</i>y", "xy", 1)]
    [InlineData("<#FFD500>gold</color> <size=oops>", "gold <size=oops>", 2)]
    public void Tags_are_removed_from_the_text_and_applied(string source, string text, int stretches)
    {
        MarkedText marked = new(source, 40);
        Assert.Equal(text, marked.Text);
        Assert.Equal(stretches, marked.Marks.Where((mark, i) => mark.Start < (i + 1 < marked.Marks.Count ? marked.Marks[i + 1].Start : text.Length)).Count());
    }

    [Fact]
    public void Nested_tags_combine_and_sprites_are_placed_between_letters()
    {
        MarkedText marked = new("<size=50%>12 <voffset=0.1em><cspace=-4><sprite name=\"Coin\" tint=1></size>!", 40);
        Assert.Equal($"12 {MarkedText.SpritePlace}!", marked.Text);
        var sprite = marked.Marks.Last(static mark => mark.Start == 3).Mark;
        Assert.Equal((0.5f, 0.1f, -0.1f, "Coin", true), (sprite.Scale, sprite.Rise, sprite.Spacing, sprite.Sprite, sprite.IsSpriteTinted));
        Assert.Equal((1, 0.1f), (marked.Marks[^1].Mark.Scale, marked.Marks[^1].Mark.Rise));
    }

    [Fact]
    public void Long_text_wraps_then_shrinks_then_ends_in_an_ellipsis()
    {
        const string Text = "Win three duels in a row to open this chest";
        TextStyle style = new(40) { Wraps = true };
        Assert.Equal((1, 40), Look(Text, style, 2000, 60));
        Assert.Equal((3, 40), Look(Text, style, 400, 200));
        var (lines, size) = Look(Text, style with { MinSize = 10 }, 400, 60);
        Assert.True(lines == 2 && size is > 20 and < 30, $"{lines} lines of {size}");

        Assert.Equal(1, Look("Unbreakable", style with { MinSize = 10 }, 150, 200).Lines); // a word shrinks before it is broken
        Assert.Equal(1, Look("Superbe !", style with { MinSize = 10 }, 150, 200).Lines); // no line begins with a punctuation mark
        Assert.Equal((2, 40), Look("Break\u00ADable", style with { MinSize = 10 }, 150, 200)); // but is broken at a soft hyphen
        using var parted = Layout("Break\u00ADable", style, 150, 200);
        using var withHyphen = Layout("Break-", style, 1000, 200);
        Assert.Equal(withHyphen.Width, parted.Width, 2f); // no kerning with a hyphen that may be invisible
        using var together = Layout("Break\u00ADable", style, 1000, 200);
        using var plain = Layout("Breakable", style, 1000, 200);
        Assert.Equal(plain.Width, together.Width, 0.5f);

        using var whole = Layout(Text, style with { Wraps = false }, 400, 60);
        using var cut = Layout(Text, style with { Wraps = false, IsCut = true }, 400, 60);
        Assert.True(whole.Width > 700);
        Assert.InRange(cut.Width, 340, 400);
    }

    [Theory]
    [InlineData("Your new bow is worth a hundred duels")]
    [InlineData("Tap here and hit harder!")]
    [InlineData("Frost Circlet")]
    public void Last_line_is_not_a_single_word(string text)
    {
        using var line = Layout(text, new(40), 2000, 60);
        using var lines = Layout(text, new(40) { Wraps = true }, line.Width - 20, 200);
        Assert.Equal(2, lines.Lines);
        Assert.InRange(lines.Width, line.Width * 0.45f, line.Width * 0.65f);
    }

    [Fact]
    public void Counters_keep_their_width_and_line_breaks_are_kept()
    {
        string[] times = ["11:11", "17:47", "48:09", "52:36"];
        Assert.Single(times.Select(time => MathF.Round(TextLayout.Measure(new(time, new(40), fonts), new(40), null).Width)).Distinct());
        Assert.Equal((3, 40), Look("one\n\nthree", new(40), 500, 500));
    }

    [Theory] // bidi levels: even ones run to the right, odd ones to the left
    [InlineData("Level 12", "00000000")]
    [InlineData("אב 12", "11122")]
    [InlineData("אב Robin אב", "11122222111")]
    [InlineData("Hi אב גד!", "000111110")]
    public void Text_direction_follows_the_script(string text, string expected)
    {
        var levels = new byte[text.Length];
        Direction.Find(text, levels);
        Assert.Equal(expected, string.Concat(levels));
    }

    private TextLayout Layout(string text, TextStyle style, float width, float height) => new(new(text, style, fonts), style, width, height);

    private (int Lines, float Size) Look(string text, TextStyle style, float width, float height)
    {
        using var layout = Layout(text, style, width, height);
        return (layout.Lines, layout.Size);
    }
}
