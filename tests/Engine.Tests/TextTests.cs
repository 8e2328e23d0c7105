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
    public void Tags_leave_the_text_and_mark_it(string source, string text, int stretches)
    {
        MarkedText marked = new(source, 40);
        Assert.Equal(text, marked.Text);
        Assert.Equal(stretches, marked.Marks.Where((mark, i) => mark.Start < (i + 1 < marked.Marks.Count ? marked.Marks[i + 1].Start : text.Length)).Count());
    }
}
