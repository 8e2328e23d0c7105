using Xunit;

namespace Farshot.Desktop.Tests;

public class OptionsTests
{
    [Fact]
    public void Options_are_parsed_in_any_order()
    {
        var options = Options.Parse(["--size", "720x1280", "--mute", "--data", "here", "--seed", "-7"]);
        Assert.Equal(((720, 1280), false, true, "here", -7, null), (options.Size, options.IsScaled, options.IsMuted, options.Data, options.Seed, options.Settings));
    }

    [Theory]
    [InlineData("--fast", "no option --fast")]
    [InlineData("play", "no option play")]
    [InlineData("--data", "--data needs a folder")]
    [InlineData("--data ", "--data needs a folder")] // an empty variable of a script
    [InlineData("--seed 1.5", "--seed 1.5")]
    [InlineData("--size 720", "--size 720")]
    [InlineData("--size 0x9", "--size 0x9")]
    public void Invalid_options_give_a_one_line_error(string arguments, string complaint)
    {
        var error = Assert.Throws<ArgumentException>(() => Options.Parse(arguments.Split(' ')));
        Assert.Contains(complaint, error.Message);
        Assert.DoesNotContain('\n', error.Message);
    }
}
