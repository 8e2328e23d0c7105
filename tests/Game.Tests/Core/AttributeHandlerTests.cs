using Farshot.Engine;
using Farshot.Game.Core;

namespace Farshot.Game.Tests.Core;

public sealed class AttributeHandlerTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public AttributeHandlerTests() => game.Host.Install(CoreInstaller.Install);

    public void Dispose() => game.Dispose();
}
